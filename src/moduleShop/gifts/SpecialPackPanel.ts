/*
 * Carries the view, the sale and the popup report for panels that differ only in their pack. A
 * subclass names its cache row and builds the pack in `offered`; `init` hands both to GiftStand,
 * which calls back to show the pack, to say that it is gone, or to deliver it. Unlike
 * PanelRechargeLevel, the panel closes after a sale and does not go on to another pack.
 */
import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { showDelivery } from '../../script/controller/common/purchases';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { GiftStand, reportPopup } from './GiftStand';
import type { Gift } from './GiftStand';
import { showContents } from './showContents';
import { showEnd } from './showEnd';

export interface SpecialPack extends Gift {
  /** Pictures, below the folder of public ones. */
  readonly figure: string;
  readonly sign: string;
  /** By which the server counts that it has come up by itself. */
  readonly popupId: number;
}

/** Base of small panels with a pack that is offered for a time. */
export abstract class SpecialPackPanel extends AppGamePanelUsePool {
  static override readonly __cname: string = 'SpecialPackPanel';

  /** The cache whose row offers it. */
  protected abstract readonly cache: 'CmdRecharge' | 'CmdRechargeSoldierCompoment';
  /**
   * Has to work from the current state of the cache, since it is asked more than once; undefined
   * means that nothing is on offer.
   */
  protected abstract offered(): SpecialPack | undefined;

  getPoolUrl() {
    return 'ui://shopSpacialGift/组件_商店_通用特殊礼包' as const;
  }

  init({ isAutoPopup = false }: { readonly isAutoPopup?: boolean } = {}): void {
    const stand = new GiftStand<SpecialPack>(this, {
      cache: this.cache,
      offered: () => this.offered(),
      show: (pack) => this.show(pack),
      // Also reached when the panel is opened after the pack was sold; the player then sees the
      // tip instead of a pack.
      gone: () => {
        Game.showTip(FW.G_W('礼包已过期'));
        void this.closePanel();
      },
      sold: (result) => {
        // Not awaited, so this panel closes at once and the reward stays up without it.
        void showDelivery(result);
        void this.closePanel();
      },
    });
    this.com.tm('按钮_购买').setClick(this, () => void stand.buy());
    // Asked apart from GiftStand, and only for a popup; with no pack nothing is reported.
    const pack = isAutoPopup && this.offered();
    if (pack) reportPopup(pack.offer.fromType, pack.popupId);
  }

  private show({ figure, name, product, rewards, sign, until }: SpecialPack): void {
    const { com } = this;
    com.tm('icon4').url = RefGame.urlOf(figure);
    com.tm('iconTitle').url = RefGame.urlOf(sign);
    com.tm('文本_标题').text = name;
    com.tm('按钮_购买').text = FW.G_W('￥{0}', product.rmb);
    showContents(com.tm('list'), rewards);
    showEnd(this, com, until, this.closePanel);
  }
}
