import { expect, it, vi } from 'vitest';
import { advance, tap, until } from '../../../../tests/kit';
import { enterGame, panel, settled } from '../../../../tests/kit/game';
import { PanelTip } from '../../../script/controller/tip/boxes/PanelTip';
import { Game } from '../../../script/Game';
import type { ViewAt } from '../../../uikit';
import { PanelMaterialGetNew } from './PanelMaterialGetNew';
import { PanelTechSoldierComGetWay } from './PanelTechSoldierComGetWay';

const [BLUEPRINT, DRILL] = [504_003, 300_001];

async function openWays(numNeed: number) {
  const client = await enterGame();
  vi.spyOn(Game.AppSdk, 'isShowPayBtn').mockReturnValue(true);
  client.player.put('CmdPlayer', { level: 12, diamond: 5000 });
  await settled();
  const lack = { id: BLUEPRINT, numHas: 0, numNeed, techRefId: DRILL };
  void (await Game.CtrlMgr.getCtrlTech())!.showPanelMaterialGetNewNotAwait(lack);
  const opened = await panel(PanelMaterialGetNew);
  const list = opened.com.tm('list');
  await until(() => list.numItems > 0);
  const rowAt = (index: number) => list.itemAt(index) as ViewAt<'ui://tech/组件_道具数量不足新_行'>;
  const ways = (): string[] => Array.from({ length: list.numItems }, (_, i) => rowAt(i).tmc('状态').selectedPage);
  const heldOf = (): number => client.player.store.get('CmdItem', String(BLUEPRINT))?.number ?? 0;
  return { ...client, heldOf, opened, ways, rowAt };
}

it('offers packs one after the other, and only rewards what was bought here', async () => {
  const { heldOf, opened, ways } = await openWays(500);
  expect(ways()).toEqual(['礼包', '篇章', '野怪', '巨兽', '商店']);
  const buy = (product: number, fromType: string, id: number) =>
    Game.AppNetwork.send('CmdSystemGmReqMsg', { cmd: `recharge ${product} ${JSON.stringify({ fromType, id, contentId: 0 })}` });
  await buy(12, 'rechargeTax', 102);
  await advance(500);
  expect([heldOf(), opened.isDestroyed()]).toEqual([0, false]);
  for (let i = 0; i < 2; i++) await buy(11, 'rechargeTechGift', 1);
  await until(() => heldOf() > 0);
  // Each player has one of them
  expect(heldOf()).toBe(30);
});

it.each([
  { numNeed: 66, asks: false },
  { numNeed: 67, asks: true },
])('buys $numNeed that are missing, and asks first for more than 200 diamonds', async ({ asks, numNeed }) => {
  const { heldOf, opened, rowAt } = await openWays(numNeed);
  await tap(rowAt(4), '按钮_前往');
  if (asks) {
    const question = await panel(PanelTip);
    expect(heldOf()).toBe(0);
    await tap(question.com, '按钮_确定');
  }
  await until(() => heldOf() === numNeed);
  await until(() => opened.isDestroyed());
});

it.each([
  { level: 1, leads: false },
  { level: 30, leads: true },
])('leads to the gem mine that is still to be built, for players who may: $leads', async ({ leads, level }) => {
  const { player, tips } = await enterGame();
  player.put('CmdPlayer', { level });
  await settled();
  vi.spyOn(Game.RefMgr.RefGoto, 'getData').mockReturnValue(undefined);
  const way = vi.spyOn(Game.CtrlMgr.CtrlGuide, 'leadInCity').mockResolvedValue(true);
  void (await Game.CtrlMgr.getCtrlTech())!.showPanelTechSoldierComGetWay();
  const ways = await panel(PanelTechSoldierComGetWay);
  await tap(ways.com.tm('list').itemAt(0) as ViewAt<'ui://tech/组件_装备来源_行'>, '按钮_前往');
  await settled();
  expect([way.mock.lastCall, ways.isDestroyed(), tips.length > 0]).toEqual([
    leads ? [{ guildId: 100_005, buildKey: 'baoshikuangchang' }] : undefined,
    leads,
    !leads,
  ]);
});
