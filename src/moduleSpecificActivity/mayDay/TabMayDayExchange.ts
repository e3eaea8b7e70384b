/*
 * Fits the shared exchange page to May Day by naming its table and view and by supplying the
 * requests that ask for the state and place an order.
 */
import { TabActivityTypeExchange } from '../../script/controller/ActivityCommon/TabActivityTypeExchange';
import { Game } from '../../script/Game';

/** Takes carnations. */
export class TabMayDayExchange extends TabActivityTypeExchange {
  static override readonly __cname: string = 'TabMayDayExchange';

  protected readonly table = 'laborExchangeLimit';

  getPoolUrl() {
    return 'ui://activityMayDay/组件_劳动节_劳动节兑换' as const;
  }

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityLaborExchangeInfoReqMsg', { activityId: this.activityId }, this);
  }

  protected order(refId: number, num: number) {
    return Game.AppNetwork.send('CmdActivityLaborExchangeReqMsg', { refId, num, activityId: this.activityId });
  }

  protected override async doToShop(): Promise<void> {
    // Passes on its own activityId, so the toolbox page opens for the same activity; without a
    // controller nothing happens.
    await (await Game.CtrlMgr.getCtrlActivityMayDay())?.showActivityPanel('TabMayDayHonourGift', this.activityId);
  }
}
