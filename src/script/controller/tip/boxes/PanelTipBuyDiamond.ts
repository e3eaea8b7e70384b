import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';

const DIAMONDS = 11;

export interface DiamondOffer {
  readonly title: string;
  readonly intro: string;
  /** Diamonds that the purchase brings. */
  readonly num: number;
  /** Begins the purchase. The box stays until whoever does so hides it. */
  readonly callback: () => unknown;
}

/** Offers something that pays itself back in diamonds. */
export class PanelTipBuyDiamond extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelTipBuyDiamond';

  getPoolUrl() {
    return 'ui://common/组件_购买钻石' as const;
  }

  init({ title, intro, num, callback }: DiamondOffer): void {
    const { com } = this;
    this.setTitle(title);
    com.tm('组件_钻石奖励').updateByRefId(DIAMONDS);
    com.tm('文本_描述').text = intro;
    com.tm('文本_数量').fill({ num });
    com.tm('按钮_确定').setClick(null, () => callback());
  }
}
