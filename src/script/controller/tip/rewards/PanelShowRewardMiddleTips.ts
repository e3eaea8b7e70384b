/*
 * Shows goods with a line of description, which is switched off if empty; the list and the closing
 * button come from `RewardPreview`.
 */
import type { GoodsList } from '../../../ref/rows/goods';
import { RewardPreview } from './RewardPreview';

/** Shows what there is to be won. */
export class PanelShowRewardMiddleTips extends RewardPreview {
  static override readonly __cname: string = 'PanelShowRewardMiddleTips';

  getPoolUrl() {
    return 'ui://common/组件_查看奖励' as const;
  }

  init({ rewards, desc }: { readonly rewards: GoodsList; readonly desc: string }): void {
    this.com.tmc('描述').isOn = !!desc;
    this.com.tm('文本_描述').text = desc;
    this.showGoods(rewards);
  }
}
