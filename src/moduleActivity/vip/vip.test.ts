/*
 * Runs both VIP panels against a game server for tests and reads the result from their views. The
 * tests set the player's level, points and diamonds first, then buy either directly over the
 * network or by tapping through the panel and its confirmation.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { tap, until } from '../../../tests/kit';
import { enterGame, open, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { SdkBase } from '../../framework/sdk/SdkBase';
import { PanelTip } from '../../script/controller/tip/boxes/PanelTip';
import { Game } from '../../script/Game';
import type { Component, ViewAt } from '../../uikit';
import { PanelVip } from './PanelVip';
import { PanelVipGift } from './PanelVipGift';

let game: Player;

beforeEach(async () => {
  game = await enterGame();
  // With the pay button shown, PanelVip looks for a pack that is left when it opens, which the
  // cases below rely on.
  vi.spyOn(SdkBase.prototype, 'isShowPayBtn').mockReturnValue(true);
  vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelShowReward').mockResolvedValue(undefined);
});

const become = async (vipLevel: number, vipExp: number, diamond = 10_000): Promise<void> => {
  game.player.put('CmdPlayer', { vipLevel, vipExp, diamond });
  await settled();
};

/**
 * Goes past the panels and their checks, so it also shows whether the server itself accepts a
 * purchase.
 */
const buyPack = (refId: number) => Game.AppNetwork.sendQuiet('CmdShopVipExclusiveBuyReqMsg', { refId });

/**
 * `pack` is false where the level has no pack, and otherwise names the state of the buy button.
 */
const stateOf = ({ com }: PanelVip) => ({
  points: com.tm('文本_积分').text,
  page: /VIP \d+/.exec(com.tm('文本_特权').text)?.[0],
  arrows: com.tmc('翻页按钮').selectedPage,
  pack: com.tmc('礼包').isOn && com.tmc('购买').selectedPage,
});

// The cases cover both ends of the pages and the choice between packs. With 1 and 3 bought, level
// 3 opens on page 2; with 1 and 2 bought, level 2 has nothing left and stays on its own page.
it.each([
  { level: 0, exp: 20, shown: { points: '20/60', page: 'VIP 0', arrows: '右', pack: false } },
  { level: 3, exp: 700, shown: { points: '700/1280', page: 'VIP 3', arrows: '全部', pack: '购买' } },
  { level: 3, exp: 700, bought: [1, 3], shown: { points: '700/1280', page: 'VIP 2', arrows: '全部', pack: '购买' } },
  { level: 2, exp: 500, bought: [1, 2], shown: { points: '500/680', page: 'VIP 2', arrows: '全部', pack: '已领取' } },
  { level: 12, exp: 70_000, shown: { points: '70000/60000', page: 'VIP 12', arrows: '左', pack: '购买' } },
])('opens for VIP $level, who has bought $bought, on a pack that is left', async ({ bought = [], exp, level, shown }) => {
  await become(level, exp);
  for (const id of bought) await buyPack(id);
  const vip = await open(PanelVip);
  await settled();
  expect(stateOf(vip)).toEqual(shown);
});

it('tells what each level brings before the server has answered, and sells packs up to the player’s level', async () => {
  await become(1, 100, 50);
  // The delay keeps the pack's answer back, so the privileges counted next can only come from the
  // reference tables.
  game.server.misbehaviour.delay = 500;
  const vip = await open(PanelVip);
  expect(vip.com.tm('列表_特权').numItems).toBe(4);
  game.server.misbehaviour.delay = 0;
  await until(() => stateOf(vip).pack === '购买');
  await tap(vip.com, '按钮_右');
  await until(() => stateOf(vip).pack === '不能购买');
  await tap(vip.com, '按钮_购买');
  // Both sides refuse the pack of level 2: the panel with a tip, the server by giving no answer.
  expect([game.tips.at(-1), await buyPack(2)]).toEqual(['达到VIP2可购买', undefined]);
  await tap(vip.com, '按钮_左');
  await until(() => stateOf(vip).pack === '购买');
  await tap(vip.com, '按钮_购买');
  await tap((await panel(PanelTip)).com, '按钮_确定');
  await until(() => stateOf(vip).pack === '已领取');
  // The pack has taken 30 of the 50 diamonds, and a second purchase of it fails.
  expect([game.player.store.get('CmdPlayer')!.diamond, await buyPack(1)]).toEqual([20, undefined]);
});

it('rises with what the player buys', async () => {
  await become(0, 0);
  const vip = await open(PanelVip);
  // The level changes while the panel is open, so the new text has to come through its listener on
  // the player's cache.
  await Game.AppNetwork.send('CmdSystemGmReqMsg', { cmd: 'recharge 2' });
  await until(() => vip.com.tm('文本_等级').text === 'VIP2');
  expect(stateOf(vip).points).toBe('300/680');
});

it('lists all packs, and those that are gone last', async () => {
  await become(2, 500);
  await buyPack(1);
  const gifts = await open(PanelVipGift, {});
  const list = gifts.com.tm('list');
  await until(() => list.numItems === 12);
  const stateAt = (place: number): string => {
    // A virtual list has views just for the rows near the visible part, so the row is scrolled to
    // before it is read.
    list.scrollToView(place);
    return (list.itemAt(place) as ViewAt<'ui://activityAVipGift/组件_礼包'>).tmc('状态').selectedPage;
  };
  // Pack 1 is sold out and moves to the last place, 11. Pack 2 leads and fits the player's level
  // 2, and pack 3 is still above it.
  expect([0, 1, 11].map(stateAt)).toEqual(['购买', '充值', '已领取']);
  list.scrollToView(0);
  await tap(list.itemAt(0) as Component, '按钮_购买');
  await tap((await panel(PanelTip)).com, '按钮_确定');
  // The bought pack is still at place 0, as a purchase doesn't sort the list again.
  await until(() => stateAt(0) === '已领取');
});
