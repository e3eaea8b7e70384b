import { expect, it, vi } from 'vitest';
import { AntiAddictionUtil } from '../src/script/AntiAddictionUtil';
import { Game } from '../src/script/Game';
import { LoginUtil } from '../src/script/controller/login/LoginUtil';
import { advance } from '../tests/kit';
import { enterGame, sleep } from '../tests/kit/game';
import { till } from './till';

const HOUR = 3_600_000;

it.each([
  { identity: '11010120000101123X', name: 'Mira', isRight: false },
  { identity: '110101200001011232', name: ' ', isRight: false },
  { identity: '110101200002301231', name: 'Mira', isRight: false },
  { identity: '110101200001011232', name: 'Mira', isRight: true },
])('takes $identity of "$name" for real papers: $isRight', async ({ identity, isRight, name }) => {
  await enterGame();
  expect((await AntiAddictionUtil.instance.checkUserIdentityCard(identity, name)) === null).toBe(isRight);
});

it('knows a minor also at his next login, with what he has played and paid', async () => {
  const { accounts, player, servers, tips } = await enterGame();
  // As on platforms; accounts of the game's own aren't asked
  vi.spyOn(Game.AppSdk.sdk, 'isNeedAntiAddiction').mockReturnValue(true);
  const minors = AntiAddictionUtil.instance;
  minors.startUserOnlineUpadate();
  await advance(30 * 60_000);
  expect(Math.abs(minors.onlineTime - 1800)).toBeLessThan(90);
  expect(await minors.antiAddictionCanPay(6)).toBe(false);
  // Born in 2015
  await minors.checkUserIdentityCard('110101201501011233', 'Mira');

  const http = till(accounts, async () => servers);
  const post = (path: string, fields: Record<string, string>) =>
    http[path]!({ path, query: new URLSearchParams(), headers: {}, body: Buffer.from(String(new URLSearchParams(fields))) });
  const buy = async (id: number): Promise<void> => {
    const common = JSON.stringify({ openId: player.account!.key, playerId: String(player.role!.id), linkId: `product-${id}` });
    const { msg } = (await post('/pay/create', { common })) as { msg: { queryId: string } };
    await post('/platform/pay', { order: msg.queryId });
  };
  expect([await minors.antiAddictionCanPay(6), tips.at(-1)]).toEqual([true, '验证成功']);
  const product = Game.RefMgr.RefPayChannel.getTlRef().find(({ data }) => Number(data.rmb) >= 200)!.data;
  await buy(product.id);
  await LoginUtil.instance.userLogin();
  expect([minors.isHadCheckAntiAddiction(), minors.isUserTimeOK(15), minors.isUserTimeOK(16)]).toEqual([true, true, false]);
  expect(minors.onlineTime).toBeGreaterThan(1700);
  expect([await minors.antiAddictionCanPay(6), tips.at(-1)]).toEqual([false, '防沉迷规则,8到18岁每月最多200元']);
  // The next day, and month
  sleep(20 * 24 * HOUR);
  await LoginUtil.instance.userLogin();
  expect([minors.onlineTime < 100, await minors.antiAddictionCanPay(6)]).toEqual([true, true]);
});
