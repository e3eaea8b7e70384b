/*
 * Shows an item with a text and a button, whose press passes the item to the caller's function and
 * closes the window.
 */
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';

/** Offers to use an item. */
export interface ItemToUse {
  readonly refId: number;
  readonly num?: number;
  readonly title: string;
  readonly desc: string;
  readonly callFunc: (refId: number, num: number | undefined) => unknown;
}

/** Offers to use an item at once. */
export class PanelUseItemNow extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelUseItemNow';

  getPoolUrl() {
    return 'ui://main/组件_主UI_立刻使用' as const;
  }

  init(item: ItemToUse): void {
    const { com } = this;
    this.setTitle(item.title);
    // A missing number or 0 is drawn as 1, but callFunc still gets the number as it came.
    com.tm('组件_通用_物品').updateByRefId(item.refId, item.num || 1);
    com.tm('文本_描述').text = item.desc;
    com.tm('按钮_使用').setClick(this, this.use, [item]);
  }

  private async use({ callFunc, num, refId }: ItemToUse): Promise<void> {
    if (this.destroying) return;
    callFunc(refId, num);
    await this.closePanel();
  }
}
