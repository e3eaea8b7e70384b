import { Game } from '../../script/Game';
import { TabActivityRank } from './TabActivityRank';

/** Who has spent most diamonds. */
export class TabActivityRankConsumeDiamond extends TabActivityRank {
  static override readonly __cname: string = 'TabActivityRankConsumeDiamond';
  override _explainKey = 'zuanshidaheng';
  protected readonly table = 'consumeDiamondRank';

  getPoolUrl() {
    return 'ui://activityRankCommon/组件_活动_通用排行榜_钻石大亨' as const;
  }

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityConsumeDiamondRankReqMsg', { activityId: this.activityId }, this);
  }
}
