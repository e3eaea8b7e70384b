/*
 * Plays May Day through its hub against a local server: claiming a gift after the end, exchanging
 * carnations and buying toolboxes. page() opens a page by name, while running() only waits for
 * one, which also serves when a tap inside the hub should lead there. Results are checked by the
 * items in the server's store, compared with the number held before.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { activity } from '../../../localserver/game/festivals/mayDay/activity';
import { keepOn } from '../../../localserver/game/activities';
import { tap, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { PanelExchageMore } from '../../script/controller/ActivityCommon/PanelExchageMore';
import { PanelShowReward } from '../../script/controller/tip/rewards/PanelShowReward';
import { Game } from '../../script/Game';
import { DAY, serverNow } from '../../script/utils/serverCalendar';
import type { ViewAt } from '../../uikit';
import { PanelActivityMayDay } from './PanelActivityMayDay';
import type { TabMayDayExchange } from './TabMayDayExchange';
import type { TabMayDayHonourGift } from './TabMayDayHonourGift';
import type { TabMayDayWelfare } from './TabMayDayWelfare';
import { CARNATION, MAY_DAY as ID, TOOLBOX } from '../../../localserver/game/festivals/mayDay/goods';

let game: Player;

beforeEach(async () => {
  game = await enterGame('veteran');
  // Switches the activity on in the player's store before each test, whatever today's date is.
  game.player.change(() => keepOn(game.player.store, activity));
  await settled();
});

async function running<T>(name: string): Promise<T> {
  const hub = await panel(PanelActivityMayDay);
  await until(() => !!hub.getRunningGameTab()?.className.startsWith(name));
  await settled();
  return hub.getRunningGameTab() as T;
}

async function page<T>(name: string): Promise<T> {
  await (await Game.CtrlMgr.getCtrlActivityMayDay())!.showActivityPanel(name);
  return running(name);
}

/**
 * A player without a row for the item owns 0, so differences work from the first one on.
 */
const owned = (id: number): number => game.player.store.get('CmdItem', String(id))?.number ?? 0;

it('still has its pages and gifts when its time is over, until the server removes it', async () => {
  // The festival began nine days ago and ended yesterday, but its row is still there.
  const cmdActivityTime = { startTime: serverNow() - 9 * DAY, endTime: serverNow() - DAY };
  game.player.put('CmdActivitySimple', { cmdActivityTime }, ID);
  const before = owned(CARNATION);
  const { com } = await page<TabMayDayWelfare>('TabMayDayWelfare');
  await tap(com.tm('list').children[0] as ViewAt<'ui://common/组件_通用_登录奖励'>, '按钮_领取');
  await panel(PanelShowReward);
  // The first day's gift is five carnations, granted although the end has passed.
  expect(owned(CARNATION)).toBe(before + 5);
  await FW.GamePanelMgr.removeGamePanelByClass(PanelShowReward);
  // Only now does the hub have to close: the missing row ends the activity, not the date.
  game.player.remove('CmdActivitySimple', { id: ID }, ID);
  await until(() => !FW.GamePanelMgr.getGamePanelByClass(PanelActivityMayDay));
});

it('takes carnations, and leads whoever wants more to the toolboxes, each of which is delivered', async () => {
  const before = owned(CARNATION);
  const { com } = await page<TabMayDayExchange>('TabMayDayExchange');
  await tap(com.tm('list').children[3] as ViewAt<'ui://common/组件_通用_兑换卡'>, '按钮_兑换');
  // The card leads to a panel for the amount, and the order goes out from there.
  await tap((await panel(PanelExchageMore)).com, '按钮_兑换');
  await until(() => owned(CARNATION) === before - 4);
  await panel(PanelShowReward);
  await FW.GamePanelMgr.removeGamePanelByClass(PanelShowReward);

  await tap(com, '按钮_获取兑换券');
  // Uses running() and not page(), since opening the page by name would hide a button that leads
  // nowhere.
  const { com: packs } = await running<TabMayDayHonourGift>('TabMayDayHonourGift');
  // Test mode, with its tip silenced, lets the purchase go through without a real payment.
  vi.spyOn(Game.AppSdk, 'isTestPayMode').mockReturnValue(true);
  vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelTipTest').mockResolvedValue(undefined);
  const had = owned(TOOLBOX);
  await tap(packs, '按钮_购买2');
  // Six more must arrive; a single one would mean that only part of the order was delivered.
  await until(() => owned(TOOLBOX) === had + 6);
  await panel(PanelShowReward);
  await FW.GamePanelMgr.removeGamePanelByClass(PanelShowReward);
});
