import { FW } from '../../framework/FW';
import { priceOf, showPrice, vipPurchases } from '../../script/controller/common/prices';
import type { VipPurchases } from '../../script/controller/common/prices';
import { PresentPanel } from '../../script/controller/tip/rewards/PresentPanel';
import type { Received } from '../../script/controller/tip/rewards/Received';
import { buyBoxes } from './buying';
import type { BoxPage } from './kinds';
import { FEW, nameOpeners } from './opening';

/** Most boxes that can be bought at once. */
const MANY = 99;

/** Boxes that the player still has, and what opens some or all of them. */
export interface MoreBoxes {
  readonly num: number;
  btn1Callback(): unknown;
  btn2Callback(): unknown;
}

export interface BoxReward {
  /** Offer of the shop that has more boxes of the kind. */
  readonly refId: number;
  readonly tlCmdGoods: readonly Received[];
  readonly type: BoxPage;
  readonly paramExtend?: MoreBoxes;
}

/** What was in boxes, and a way to more of it. */
export class PanelBoxReward extends PresentPanel {
  static override readonly __cname: string = 'PanelBoxReward';

  getPoolUrl() {
    return 'ui://box/组件_宝箱_获得物品' as const;
  }

  init({ paramExtend: more, refId, tlCmdGoods, type }: BoxReward): void {
    const { com } = this;
    const held = more?.num ?? 0;
    com.tmc('宝箱_类型').selectedPage = type;
    com.tmc('类型').selectedPage = held ? '开宝箱' : '买宝箱';
    com.tmc('显示全开按钮').isOn = held >= FEW;
    nameOpeners(com.tm('按钮_确定'), com.tm('按钮_全部打开'), held);
    com.tm('按钮_确定').setClick(this, () => this.goOn(more?.btn1Callback));
    com.tm('按钮_全部打开').setClick(this, () => this.goOn(more?.btn2Callback));
    this.showOffers(refId);
    void vipPurchases().then((today) => today && !this.isDestroyed() && this.showOffers(refId, today));
    this.unwrap(tlCmdGoods);
  }

  private showOffers(refId: number, today?: VipPurchases): void {
    const { com } = this;
    for (const [button, count] of [[com.tm('按钮_透明1'), FEW] as const, [com.tm('按钮_透明2'), MANY] as const]) {
      const price = priceOf(refId, today, count);
      button.text = FW.G_W('再买{0}个', count);
      if (!price) continue;
      showPrice(button, price, count);
      button.setClick(this, () => buyBoxes(this, price, count, () => this.closePanel()));
    }
  }

  private async goOn(open: (() => unknown) | undefined): Promise<void> {
    open?.();
    await this.closePanel();
  }
}
