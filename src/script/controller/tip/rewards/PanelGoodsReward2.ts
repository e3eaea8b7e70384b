/*
 * Shows goods under a title that the caller may choose, while the list and the closing button come
 * from `RewardPreview`.
 */
import { FW } from '../../../../framework/FW';
import type { GoodsList } from '../../../ref/rows/goods';
import { RewardPreview } from './RewardPreview';

/** Shows goods under a title. */
export class PanelGoodsReward2 extends RewardPreview {
  static override readonly __cname: string = 'PanelGoodsReward2';

  getPoolUrl() {
    return 'ui://activity/组件_活动_获取物品' as const;
  }

  init({ ref, title }: { readonly ref: GoodsList; readonly title?: string }): void {
    // With `||` an empty title gets the default one, just as a missing one does.
    this.setTitle(title || FW.G_W('获得物品'));
    this.showGoods(ref);
  }
}
