/*
 * Shows goods with a number chooser and a button, and hands the chosen count to the callback that
 * came with the gift, then closes.
 */
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';

export interface Gift {
  readonly title: string;
  readonly btnText: string;
  readonly refId: number;
  /** The most that can be given. */
  readonly number: number;
  readonly callback: (count: number) => unknown;
}

/** Asks how many of some goods the player gives. */
export class PanelSendItem1 extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelSendItem1';

  getPoolUrl() {
    return 'ui://activityCrossService/组件_送物品' as const;
  }

  init(gift: Gift): void {
    const { com } = this;
    const goods = com.tm('组件_通用_物品');
    this.setTitle(gift.title);
    goods.tm('组件_通用_物品').updateByRefId(gift.refId);
    goods.tm('组件_名字').text = Game.RefMgr.RefGoods.getRef(gift.refId)?.name ?? '';
    // The limit goes in twice, so the chooser also starts at the most that can be given.
    com.tm('组件_数量选择').initData(gift.number, gift.number);
    com.tm('按钮_确定').text = gift.btnText;
    com.tm('按钮_确定').setClick(this, this.onClickOK, [gift]);
  }

  private async onClickOK({ callback }: Gift): Promise<void> {
    const count = this.com.tm('组件_数量选择').getSelectCount();
    // A count of zero leaves the window open, and a press while it goes away mustn't give again.
    if (!count || this.destroying) return;
    callback(count);
    await this.closePanel();
  }
}
