/*
 * Plays the dumpling side of the festival through its real panels against a local server. Each
 * test enters the game anew as the same kind of player, opens a tab, taps its buttons and compares
 * the goods in the server's store before and after. Helpers wait for a tab to run and close the
 * reward panel, which would otherwise stay in front of the next tap.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { advance, tap, until } from '../../../../tests/kit';
import { enterGame, panel, settled } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { FW } from '../../../framework/FW';
import { PanelExchageMore } from '../../../script/controller/ActivityCommon/PanelExchageMore';
import { PanelShowReward } from '../../../script/controller/tip/rewards/PanelShowReward';
import { Game } from '../../../script/Game';
import type { ViewAt } from '../../../uikit';
import { PanelActivityDuanwu } from '../PanelActivityDuanwu';
import { PanelFabricationZongzi } from './PanelFabricationZongzi';
import type { TabDuanwuExchange } from './TabDuanwuExchange';
import type { TabDuanwuGift } from './TabDuanwuGift';
import type { TabDuanwuSummer } from './TabDuanwuSummer';
import type { TabDuanwuWelfare } from './TabDuanwuWelfare';
import type { TabDuanwuZongzi } from './TabDuanwuZongzi';
import { DUMPLING, LEAF, RICE, STEAMER } from '../../../../localserver/game/festivals/dragonBoat/goods';

let game: Player;

beforeEach(async () => {
  game = await enterGame('veteran');
});

/**
 * Only waits for a tab and opens nothing, so it also serves where a button in the game leads to
 * one.
 */
async function running<T>(name: string): Promise<T> {
  const hub = await panel(PanelActivityDuanwu);
  await until(() => !!hub.getRunningGameTab()?.className.startsWith(name));
  await settled();
  return hub.getRunningGameTab() as T;
}

async function page<T>(name: string): Promise<T> {
  await (await Game.CtrlMgr.getCtrlActivityDuanwu())!.showActivityPanel(name);
  return running(name);
}

async function closeReward(): Promise<void> {
  await panel(PanelShowReward);
  await FW.GamePanelMgr.removeGamePanelByClass(PanelShowReward);
  await settled();
}

/**
 * Takes the test way of paying and lets its prompt resolve at once. Has to be called before the
 * purchase is tapped.
 */
function payAtOnce(): void {
  vi.spyOn(Game.AppSdk, 'isTestPayMode').mockReturnValue(true);
  vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelTipTest').mockResolvedValue(undefined);
}

/**
 * Reads the server's store, not the client's model; goods without an entry count as 0.
 */
const owned = (id: number): number => game.player.store.get('CmdItem', String(id))?.number ?? 0;

it('steams one dumpling at a time, as long as there is rice', async () => {
  const { com } = await page<TabDuanwuZongzi>('TabDuanwuZongzi');
  await tap(com, '按钮_制作粽子');
  const kitchen = await panel(PanelFabricationZongzi);
  await settled();
  // Looked up at every use, since the kitchen draws its list again after each dumpling.
  const recipe = () => kitchen.com.tm('list').children[0] as ViewAt<'ui://activityDuanwu/组件_端午节_粽子'>;
  const before = [RICE, LEAF, DUMPLING].map(owned);

  await tap(recipe(), '按钮_确定');
  // Falls while the first is still cooking and must be ignored.
  await tap(recipe(), '按钮_确定');
  await closeReward();
  // Two taps, but the cost of one dumpling: 2 rice and 1 leaf.
  expect([RICE, LEAF, DUMPLING].map(owned)).toEqual([before[0]! - 2, before[1]! - 1, before[2]! + 1]);

  // One rice is short of the 2 that the recipe needs, so the next tap brings only the tip.
  game.player.put('CmdItem', { refId: RICE, number: 1 }, RICE);
  await settled();
  await tap(recipe(), '按钮_确定');
  await until(() => game.tips.includes('材料不足，无法制作'));
});

it('does not steam anything for whoever leaves the kitchen at once', async () => {
  const kitchen = (await FW.GamePanelMgr.addGamePanel(PanelFabricationZongzi, 3))!;
  await settled();
  const before = owned(DUMPLING);
  await tap(kitchen.com.tm('list').children[0] as ViewAt<'ui://activityDuanwu/组件_端午节_粽子'>, '按钮_确定');
  await kitchen.closePanel();
  // Long enough for a request to follow the animation, if closing had not stopped it.
  await advance(2000);
  expect(owned(DUMPLING)).toBe(before);
});

it('brings gifts, and swaps dumplings', async () => {
  const gifts = await page<TabDuanwuWelfare>('TabDuanwuWelfare');
  const rice = owned(RICE);
  await tap(gifts.com.tm('list').children[0] as ViewAt<'ui://common/组件_通用_登录奖励'>, '按钮_领取');
  await closeReward();
  expect(owned(RICE)).toBe(rice + 4);

  const { com } = await page<TabDuanwuExchange>('TabDuanwuExchange');
  const dumplings = owned(DUMPLING);
  await tap(com.tm('list').children[3] as ViewAt<'ui://common/组件_通用_兑换卡'>, '按钮_兑换');
  // The first tap opens a panel for the amount; this one places the exchange.
  await tap((await panel(PanelExchageMore)).com, '按钮_兑换');
  await closeReward();
  expect(owned(DUMPLING)).toBe(dumplings - 4);

  // Leads to the gift tab by the page's own button, so the test waits for that tab instead of
  // opening it.
  await tap(com, '按钮_获取兑换券');
  const steamers = await running<TabDuanwuGift>('TabDuanwuGift');
  payAtOnce();
  const had = owned(STEAMER);
  await tap(steamers.com, '按钮_购买2');
  await closeReward();
  expect(owned(STEAMER)).toBe(had + 6);
});

it('sells a deal as often as a day allows', async () => {
  const { com } = await page<TabDuanwuSummer>('TabDuanwuSummer');
  payAtOnce();
  const deal = (i: number) => com.tm('list2').children[i] as ViewAt<'ui://activityDuanwu/组件_端午节_特惠'>;
  await tap(deal(1));
  const leaves = owned(LEAF);
  await tap(com, '按钮_购买');
  await closeReward();
  expect(owned(LEAF)).toBe(leaves + 12);
  // The second deal has sold out with this purchase, so the choice has gone back to the first,
  // which still has some left.
  expect([deal(0).tmc('选中').selectedPage, deal(1).tmc('售罄').selectedPage]).toEqual(['是', '是']);

  // A sold-out deal can still be chosen; only buying it is refused, and the leaves stay as they
  // were.
  await tap(deal(1));
  await tap(com, '按钮_购买');
  await until(() => game.tips.includes('礼包已售罄'));
  expect(owned(LEAF)).toBe(leaves + 12);
});

it('leads to the first deal that is left', async () => {
  const deals = Array.from({ length: 8 }, (_, i) => ({
    id: i + 1,
    type: 3,
    name: `${i}`,
    payChannelKey: 11,
    limit: 1,
    rewards: [],
  }));
  // Six of eight deals have reached their limit of 1, so the first one left is at index 6.
  const bought = deals.slice(0, 6).map(({ id: refId }) => ({ refId, num: 1 }));
  // Replaces the activity's tables for this test. The deals carry type 3, which is the one that
  // the page keeps.
  game.server.answers.CmdActivityJsonReqMsg = () => ({ content: JSON.stringify({ dragonBoatRecharge: deals }) });
  game.server.answers.CmdActivityDragonBoatHappyReqMsg = () => ({ tlCmdActivityDragonBoatRecharge: bought });
  const { com } = await page<TabDuanwuSummer>('TabDuanwuSummer');
  const chosen = com.tm('list2').itemAt(6) as ViewAt<'ui://activityDuanwu/组件_端午节_特惠'>;
  expect(chosen.tmc('选中').isOn).toBe(true);
  await tap(chosen);
});
