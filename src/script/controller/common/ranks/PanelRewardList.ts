import type { ViewAt } from '../../../../uikit';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import type { Received } from '../../tip/rewards/Received';

export interface RankReward {
  readonly startRank: number;
  /** Below 0 for all places after the first one. */
  readonly endRank: number;
  readonly reward: readonly Received[];
}

export interface RankRewards {
  readonly title?: string;
  readonly tlRewards: readonly RankReward[];
}

/** What the places of a ranking are worth. */
export class PanelRewardList extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelRewardList';

  getPoolUrl() {
    return 'ui://async/组件_排名奖励' as const;
  }

  init({ title = '', tlRewards }: RankRewards): void {
    this.setTitle(title);
    this.com.tm('list').initVirtualList(this, this.renderItem)(tlRewards);
  }

  private renderItem(_index: number, item: ViewAt<'ui://async/组件_排名奖励_行'>, each: RankReward): void {
    Game.CtrlMgr.CtrlCommon.renderListItemRankReward(item, each.startRank, each.endRank, each.reward);
  }
}
