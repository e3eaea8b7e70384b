/*
 * Fills a list with goods and has the confirm button close the window. Subclasses set their own
 * texts in `init` and call `showGoods` from there.
 */
import type { ViewAt } from '../../../../uikit';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import type { Goods, GoodsList } from '../../../ref/rows/goods';

/** Base of small windows with what a row of the tables gives. */
export abstract class RewardPreview extends AppGamePanelUsePool {
  static override readonly __cname: string = 'RewardPreview';

  protected showGoods(goods: GoodsList): void {
    // The cast names one layout for all subclasses. Another layout must also have a `list` and a
    // `按钮_确定`, as both are looked up by name.
    const com = this.com as ViewAt<'ui://activity/组件_活动_获取物品'>;
    com.tm('list').initVirtualList(this, this.renderItem)(goods);
    com.tm('按钮_确定').setClick(this, this.closePanel);
  }

  private renderItem(_index: number, cell: ViewAt<'ui://common/组件_通用_物品'>, { refId, number }: Goods): void {
    cell.updateByRefId(refId, number);
  }
}
