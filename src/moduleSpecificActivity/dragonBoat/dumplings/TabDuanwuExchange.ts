/*
 * Gives a shared exchange page what is particular to this activity: its table, the requests that
 * load and place exchanges, and the way to the shop.
 */
import { TabActivityTypeExchange } from '../../../script/controller/ActivityCommon/TabActivityTypeExchange';
import { Game } from '../../../script/Game';

/** Takes dumplings. */
export class TabDuanwuExchange extends TabActivityTypeExchange {
  static override readonly __cname: string = 'TabDuanwuExchange';

  protected readonly table = 'dragonBoatExchange';

  getPoolUrl() {
    return 'ui://activityDuanwu/组件_端午节_兑换' as const;
  }

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityDragonBoatExchangeInfoReqMsg', { activityId: this.activityId }, this);
  }

  protected order(refId: number, num: number) {
    return Game.AppNetwork.send('CmdActivityDragonBoatExchangeReqMsg', { refId, num, activityId: this.activityId });
  }

  /**
   * Switches to the gift tab of the same activity; without the activity's controller nothing
   * happens.
   */
  protected override async doToShop(): Promise<void> {
    await (await Game.CtrlMgr.getCtrlActivityDuanwu())?.showActivityPanel('TabDuanwuGift', this.activityId);
  }
}
