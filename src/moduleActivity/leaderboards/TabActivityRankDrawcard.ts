import { Game } from '../../script/Game';
import { TabActivityRank } from './TabActivityRank';

/** Who has recruited most with golden tickets. */
export class TabActivityRankDrawcard extends TabActivityRank {
  static override readonly __cname: string = 'TabActivityRankDrawcard';
  override _explainKey = 'zhaomudashen';
  protected readonly table = 'drawcardHighRank';

  getPoolUrl() {
    return 'ui://activityRankCommon/组件_活动_通用排行榜_招募大神' as const;
  }

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityDrawcardLimitRankReqMsg', { activityId: this.activityId }, this);
  }
}
