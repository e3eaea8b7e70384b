/*
 * Tests the way to the world boss and the daily chests by tapping through the real tabs against a
 * game server for tests. The tests check what the page shows, and also the request sent, the
 * diamonds left or the tips given. Friends are played by separate accounts that follow the
 * player's share card.
 */
import { expect, it, vi } from 'vitest';
import { followCard } from '../../../localserver/game/people/shareCards';
import type { Session } from '../../../localserver/game/Session';
import { count } from '../../../localserver/game/tasks/deeds';
import { addRole } from '../../../localserver/roles';
import { advance, tap, until } from '../../../tests/kit';
import { enterGame, settled } from '../../../tests/kit/game';
import { visit } from '../../../tests/kit/pages';
import { enterSettled } from '../../../tests/kit/world';
import { FW } from '../../framework/FW';
import { CmdShareType } from '../../netProto/CmdInterface';
import type { CmdPlayerShareInfo } from '../../netProto/messages';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import type { TabBoss } from './TabBoss';
import type { TabDailyTreasure } from './TabDailyTreasure';

it('leads to the boss on the map, from the city and from the map', async () => {
  const { server } = await enterSettled();
  // The first round leaves the game on the map, so the second one starts from there.
  for (const _ of ['city', 'map']) {
    const { com } = await visit<TabBoss>('TabBoss');
    await tap(com, '按钮_快速搜索');
    // Being on the map isn't enough: the panels have to be closed as well before the place in view
    // is read.
    await until(() => Game.onWorld && !FW.GamePanelMgr.getAllRunningGamePanel().length);
    await settled();
    const { x, y } = Game.CtrlMgr.CtrlWorld!.world!.getStageCenterGridPos();
    // The centre of the view may be off by a few grid steps, and no loading screen may be left
    // over.
    expect([Math.abs(x - 160) < 4, Math.abs(y - 296) < 8, Game.CtrlMgr.CtrlLoading.isShowLoading()]).toEqual([true, true, false]);
    expect(server.lastRequest('CmdWorldPointSearchReqMsg')).toEqual({ type: 551 });
  }
});

it('opens the chests of a day one after the other, for what each costs', async () => {
  const { player, tips } = await enterGame();
  const rewards = vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelShowReward').mockResolvedValue(undefined);
  player.put('CmdPlayer', { diamond: 200 });
  // Two wins are counted for the player, which gives the two keys that the page shows next.
  player.change(() => count(player.store, 'jungle_win', 2));
  const page = await visit<TabDailyTreasure>('TabDailyTreasure');
  const state = () => {
    const { com } = page;
    return [com.tm('count').text, com.tm('文本_数量').text, com.tm('星').numItems, com.tmc('用钻石').selectedPage].join(' ');
  };
  // Reads as chests opened of five, keys, stars of the chest on show, and whether it has a diamond
  // price.
  expect(state()).toBe('0/5 2 1 否');
  await tap(page.com, '按钮_免费开启');
  await until(() => state() === '1/5 1 2 是');
  await tap(page.com, '按钮_消耗_免费开启');
  await until(() => state() === '2/5 0 3 是');
  await tap(page.com, '按钮_消耗_免费开启');
  // The third chest needs a key and none is left, so the tap ends in a tip and the count stays at
  // 2/5.
  expect(tips.at(-1)).toBe('钥匙数量不足');
  for (const opened of [3, 4, 5]) {
    await tap(page.com, '按钮_钻石开启');
    await until(() => page.com.tm('count').text === `${opened}/5`);
  }
  // Three chests cost 20, 30 and 50 diamonds and 40 come in, so 200 ends at 140. The rewards were
  // shown five times, once for each chest.
  expect([player.store.get('CmdPlayer')!.diamond, rewards.mock.calls.length]).toEqual([200 - 20 - 30 - 50 + 40, 5]);
  // With every chest opened, the page takes its last picture and still shows the five stars of the
  // last chest.
  expect([page.com.tmc('全部开启').isOn, page.com.tmc('档次').selectedPage, page.com.tm('星').numItems]).toEqual([true, '6', 5]);
  expect(Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDDailyTreasure).getIsActive()).toBe(false);
  // The server refuses a sixth chest by itself, without the checks of the page.
  expect(await Game.AppNetwork.sendQuiet('CmdActivityDailyTreasureRewardReqMsg', { rewardMethod: 2 })).toBeUndefined();
});

it('has friends who come with a player’s card bring keys, once a day, and thanks them before the page has loaded, too', async () => {
  const { accounts, player, server, tips } = await enterGame();
  // An account is used again if the name is known, so the same friend can come twice on one day.
  const comeAs = async (name: string): Promise<void> => {
    const account = accounts.byName(name) ?? accounts.add(name);
    const role = account.roles[0] ?? addRole(server, account, {} as never);
    const card = { SharePlayerId: player.role!.id, cmdShareType: CmdShareType.daily_treasure };
    followCard({ account, game: server, role } as Session, card as CmdPlayerShareInfo, false);
    await advance(100);
  };
  // While this request is refused, the tab stays without a record, which is the state before
  // loading.
  server.misbehaviour.refuse = { name: 'CmdActivityDailyTreasureInfoReqMsg', content: '' };
  const keys = async () => (await visit<TabDailyTreasure>('TabDailyTreasure')).com.tm('文本_数量').text;
  const before = await keys();
  await comeAs('Noor');
  // The thanks appear although the number of keys on the page hasn't changed.
  expect([tips.at(-1), await keys()]).toEqual(['您的好友已成功帮助您', before]);
  server.misbehaviour.refuse = undefined;
  await FW.GamePanelMgr.removeAllGamePanel();
  const { com } = await visit<TabDailyTreasure>('TabDailyTreasure');
  // The key brought earlier wasn't lost: it shows as soon as the page can load.
  expect(com.tm('文本_数量').text).toBe('1');
  for (const name of ['Tom', 'Noor']) await comeAs(name);
  // Of the two who come, just the new friend adds a key, so 1 becomes 2; the other has already
  // helped today.
  expect(com.tm('文本_数量').text).toBe('2');
  // A neighbour comes, too
  for (let i = 0; i < 2; i++) await Game.AppNetwork.send('CmdShareTaskCheakReqMsg', {});
  // One who looks after the dragon takes longer
  await advance(6000);
  expect(com.tm('文本_数量').text).toBe('3');
});
