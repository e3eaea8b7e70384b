/*
 * Fits the shared exchange page to the explore gifts: it names the table and supplies the requests
 * for the state of the exchange and for an exchange itself. Both carry the activityId of the page.
 */
import { TabActivityTypeExchange } from '../../script/controller/ActivityCommon/TabActivityTypeExchange';
import { Game } from '../../script/Game';

/** What explorers find in their boxes is exchanged here. */
export class TabExploreGiftLimit extends TabActivityTypeExchange {
  static override readonly __cname: string = 'TabExploreGiftLimit';

  protected readonly table = 'exploreGiftExchangeLimit';

  getPoolUrl() {
    return 'ui://activityTypeExchange/组件_活动类型_兑换' as const;
  }

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityExploreGiftExchangeInfoReqMsg', { activityId: this.activityId }, this);
  }

  protected order(refId: number, num: number) {
    return Game.AppNetwork.send('CmdActivityExploreGiftExchangeReqMsg', { refId, num, activityId: this.activityId });
  }

  protected override async doToShop(): Promise<void> {
    // The id goes along because several activities of this type can be there at once, and the
    // packs must belong to the same one.
    await (await Game.CtrlMgr.getCtrlActivity())?.showActivityPanel('TabExploreGiftFireworks', this.activityId);
  }
}
