import { RewardPreview } from '../../script/controller/tip/rewards/RewardPreview';
import type { GoodsList } from '../../script/ref/rows/goods';

/** Tells what is in a chest that can't be opened yet. */
export class PanelTaskBoxReward extends RewardPreview {
  static override readonly __cname: string = 'PanelTaskBoxReward';

  getPoolUrl() {
    return 'ui://task/组件_任务_查看奖励' as const;
  }

  init({ ref }: { readonly ref: { readonly rewards: GoodsList } }): void {
    this.showGoods(ref.rewards);
  }
}
