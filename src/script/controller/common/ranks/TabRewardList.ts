import type { ViewAt } from '../../../../uikit';
import { AppGameTabUsePool } from '../../../base/AppGameTabUsePool';
import { Game } from '../../../Game';
import type { Received } from '../../tip/rewards/Received';

/** Places of a ranking and what they are worth, as different tables have them. */
interface Places {
  readonly startRank?: number;
  readonly startIndex?: number;
  readonly endRank?: number;
  readonly endIndex?: number;
  readonly reward: readonly Received[];
}

export interface RewardRows {
  readonly tlRewards: readonly { getData(): Places }[];
}

/** A page that tells what the places of a ranking are worth. */
export class TabRewardList extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabRewardList';

  getPoolUrl() {
    return 'ui://async/组件_排名奖励2_分页' as const;
  }

  init({ tlRewards }: RewardRows): void {
    this.com.tm('list').initVirtualList(this, this.renderListItem)(tlRewards);
  }

  private renderListItem(
    _index: number,
    item: ViewAt<'ui://async/组件_排名奖励2_行'>,
    row: RewardRows['tlRewards'][number],
  ): void {
    const { startIndex = 0, startRank = startIndex, endIndex = 0, endRank = endIndex, reward } = row.getData();
    Game.CtrlMgr.CtrlCommon.renderListItemReward(item, startRank, endRank, reward);
  }
}
