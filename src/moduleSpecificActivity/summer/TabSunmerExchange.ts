import { TabActivityTypeExchange } from '../../script/controller/ActivityCommon/TabActivityTypeExchange';
import { Game } from '../../script/Game';

/** Takes seashells. */
export class TabSunmerExchange extends TabActivityTypeExchange {
  static override readonly __cname: string = 'TabSunmerExchange';

  protected readonly table = 'coolSummerExchange';

  getPoolUrl() {
    return 'ui://activitySummer/组件_夏日活动_兑换' as const;
  }

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityCoolSummerExchangeInfoReqMsg', { activityId: this.activityId }, this);
  }

  protected order(refId: number, num: number) {
    return Game.AppNetwork.send('CmdActivityCoolSummerExchangeReqMsg', { refId, num, activityId: this.activityId });
  }

  protected override async doToShop(): Promise<void> {
    await (await Game.CtrlMgr.getCtrlActivitySunmer())?.showActivityPanel('TabSunmerGift', this.activityId);
  }
}
