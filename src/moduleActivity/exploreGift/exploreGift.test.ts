/*
 * Follows a player from the exchange page to the pack page and checks that the activity stays the
 * same on the way. It then buys there twice, once with a payment that brings no result and once in
 * test payment mode, and compares the rewards shown with what was really paid. Payment and reward
 * panels are replaced by spies, so nothing is charged.
 */
import { expect, it, vi } from 'vitest';
import { tap, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import { SdkBase } from '../../framework/sdk/SdkBase';
import type { PanelActivityBase } from '../../script/controller/ActivityCommon/PanelActivityBase';
import type { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';

const TRUNK = 504_051;
/** Of this product: diamonds. */
const DIAMONDS = 1;

it('leads from each exchange to the packs of its own activity, whose rewards come only with their purchase', async () => {
  vi.spyOn(SdkBase.prototype, 'isShowPayBtn').mockReturnValue(true);
  const { player } = await enterGame();
  // A copy of activity 110 under the id 111 makes a second one, so a jump that lost the id would
  // end on the wrong page.
  player.put('CmdActivitySimple', { ...player.store.get('CmdActivitySimple', '110')!, id: 111 }, 111);
  vi.spyOn(Game.AppSdk, 'isTestPayMode').mockReturnValue(true);
  vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelTipTest').mockResolvedValue(undefined);
  const shown = vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelShowReward').mockResolvedValue(undefined);
  await (await Game.CtrlMgr.getCtrlActivity())!.showActivityPanel('TabExploreGiftLimit', 111);
  const hub = await panel<PanelActivityBase>('PanelActivity2');
  const isOn = (name: string) => (): boolean => {
    // Checks class and id together, as the same page exists for both activities.
    const tab = hub.getRunningGameTab() as TabActivityBase | undefined;
    return tab?.className === name && tab.activityId === 111;
  };
  await until(isOn('TabExploreGiftLimit'));
  await tap(hub.getRunningGameTab()!.com as ViewAt<'ui://activityTypeExchange/组件_活动类型_兑换'>, '按钮_获取兑换券');
  await until(isOn('TabExploreGiftFireworks'));
  await settled();

  const page = hub.getRunningGameTab()!.com as ViewAt<'ui://activityTypeGift/组件_活动类型_礼包'>;
  expect(page.tm('文本_必得').text).toBe('必然获得：5个Star Compass');
  // This payment resolves without a result, so the tap alone must not bring a reward.
  const pay = vi.spyOn(Game.AppSdk, 'pay').mockResolvedValueOnce(undefined);
  await tap(page, '按钮_购买1');
  expect(pay).toHaveBeenCalledOnce();
  await Game.AppNetwork.send('CmdSystemGmReqMsg', { cmd: `recharge ${DIAMONDS}` });
  await settled();

  await tap(page, '按钮_购买2');
  await until(() => player.store.get('CmdItem', String(TRUNK))?.number === 6);
  await settled();
  // Exactly two rewards in this order: one from the recharge command, then six trunks from the
  // second pack. A reward for the first tap would show up as another entry.
  expect(shown.mock.calls.map(([goods]) => goods)).toEqual([[{ refId: 11, number: 120 }], [{ refId: TRUNK, number: 6 }]]);
});
