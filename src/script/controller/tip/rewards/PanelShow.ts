/*
 * Shows a text and a title with a list of goods, and answers the caller through the confirm
 * button. `init` sets the texts and gives the goods to a virtual list, which has `renderItem` fill
 * its cells. The button hands callback, caller and parameter together to the inherited `answer`.
 */
import { FW } from '../../../../framework/FW';
import type { ViewAt } from '../../../../uikit';
import { TipBox } from '../boxes/TipBox';
import { showReceived } from './Received';
import type { Received } from './Received';

export interface GoodsToShow<P = unknown> {
  readonly tip: string;
  readonly title: string;
  readonly cmdGoodsList: { readonly tlCmdGoods: readonly Received[] };
  /** Runs once the player has closed it by its button. */
  callback?(param: P): unknown;
  readonly callbackCaller?: object;
  readonly callBackParam?: P;
}

/** A message with goods, such as what a letter brings. */
export class PanelShow extends TipBox {
  static override readonly __cname: string = 'PanelShow';

  getPoolUrl() {
    return 'ui://common/组件_通用展示弹窗' as const;
  }

  init({ tip, title, cmdGoodsList, callback, callbackCaller, callBackParam }: GoodsToShow): void {
    const { com } = this;
    this.setTitle(title);
    com.tm('文本_提示内容').text = tip;
    // The goods keep the order they were given in; they aren't sorted by quality as in the reward
    // windows.
    com.tm('列表_奖励列表').initVirtualList(this, this.renderItem)(cmdGoodsList.tlCmdGoods);
    com.tm('按钮_确定', 'title').text = FW.G_W('确定');
    com.tm('按钮_确定').setClick(this, () => this.answer(callback, callbackCaller, callBackParam));
  }

  private renderItem(_index: number, cell: ViewAt<'ui://common/组件_通用_物品'>, goods: Received): void {
    showReceived(cell, goods);
  }
}
