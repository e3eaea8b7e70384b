import { TabActivityTypeExchange } from '../../script/controller/ActivityCommon/TabActivityTypeExchange';
import { Game } from '../../script/Game';

/** What magic crystals are good for. */
export class TabMagicStore extends TabActivityTypeExchange {
  static override readonly __cname: string = 'TabMagicStore';

  protected readonly table = 'magicCabinExchange';

  getPoolUrl() {
    return 'ui://activityMagicInn/组件_活动_魔法商店' as const;
  }

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityMagicCabinExchangeInfoReqMsg', { activityId: this.activityId }, this);
  }

  protected order(refId: number, num: number) {
    return Game.AppNetwork.send('CmdActivityMagicCabinExchangeReqMsg', { refId, num, activityId: this.activityId });
  }
}
