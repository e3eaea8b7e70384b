import { TabActivityTypeExchange } from '../script/controller/ActivityCommon/TabActivityTypeExchange';
import { Game } from '../script/Game';

/** Takes sweets. */
export class TabHalloweenExchange extends TabActivityTypeExchange {
  static override readonly __cname: string = 'TabHalloweenExchange';

  protected readonly table = 'halloweenExchange';

  getPoolUrl() {
    return 'ui://activityHalloween/组件_万圣活动_兑换' as const;
  }

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityHalloweenExchangeInfoReqMsg', { activityId: this.activityId }, this);
  }

  protected order(refId: number, num: number) {
    return Game.AppNetwork.send('CmdActivityHalloweenExchangeReqMsg', { refId, num, activityId: this.activityId });
  }

  protected override async doToShop(): Promise<void> {
    await (await Game.CtrlMgr.getCtrlActivityHalloween())?.showActivityPanel('TabHalloweenGhostsGift');
  }
}
