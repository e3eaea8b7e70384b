import { TabActivityTypeExchange } from '../../script/controller/ActivityCommon/TabActivityTypeExchange';
import { Game } from '../../script/Game';

/** Takes what players have too much of. */
export class TabUniversalExchangeStore extends TabActivityTypeExchange {
  static override readonly __cname: string = 'TabUniversalExchangeStore';

  protected readonly table = 'commonExchange';

  getPoolUrl() {
    return 'ui://activityUniversalExchange/组件_活动_通用兑换' as const;
  }

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityCommonExchangeInfoReqMsg', { activityId: this.activityId }, this);
  }

  protected order(refId: number, num: number) {
    return Game.AppNetwork.send('CmdActivityCommonExchangeReqMsg', { refId, num, activityId: this.activityId });
  }
}
