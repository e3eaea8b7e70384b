/*
 * Presents the one pack whose id it is given, and lets the server know that the player has seen
 * it. `init` keeps the id, and `updateView` looks up the gift and its row by it on opening, on
 * cache changes and when the panel is on top again. If either is missing, the panel closes. As
 * long as the gift is not marked `close`, drawing it also sends the notice in `tellSeen`, whose
 * answer refreshes the right side of the main UI.
 */
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import { giftsOnOffer, packOf } from './assortment';
import { reportPopup } from './GiftStand';
import { buyPack, priceOf, showPack } from './showPack';

export interface PushedGift {
  readonly giftId: number;
  readonly isAutoPopup?: boolean;
}

/** Presents a pack for a time, once. */
export class PanelPushSpecialGift extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelPushSpecialGift';

  private giftId = 0;
  /** The server hears once that the player has seen it. */
  private isTelling = false;

  getPoolUrl() {
    return 'ui://specialGift/组件_推荐礼包' as const;
  }

  init(given?: PushedGift): void {
    // Without a gift it closes before a listener is added or anything is reported.
    if (!given) return void this.closePanel();
    this.giftId = given.giftId;
    if (given.isAutoPopup) reportPopup('rechargeBargain', this.giftId);
    this.updateView();
    const cache = GameCacheMgr.instance.getCache('CmdRechargeBargainRecommend');
    cache.eventProxy.addListener(EventType.onChange, this, this.updateView);
  }

  override becomeTop(opened: boolean): void {
    if (!opened) this.updateView();
  }

  private updateView(): void {
    if (this.destroying) return;
    const { com, giftId } = this;
    const gift = giftsOnOffer().find(({ refId }) => refId === giftId);
    const pack = packOf(giftId);
    if (!gift || !pack) return void this.closePanel();
    // Tried on every redraw until the cached gift is marked; `isTelling` holds back a second
    // request while the first is under way.
    if (!gift.close) void this.tellSeen();
    const until = Game.ModelMgr.ModelShop.getSpecialGiftEndTime(gift);
    // With `times` 3 and one bought, 2 are left; more bought than `times` gives 0, not a negative
    // number.
    const left = Math.max(0, pack.times - gift.buyTimes);

    const view = com.tm('组件_礼包');
    showPack(view, pack);
    // The limit, the price and the tap belong to controls of the panel itself, so those inside the
    // pack's view are hidden.
    view.tmc('购买按钮').selectedPage = '隐藏';
    view.tmc('显示限购').isOn = false;
    countdown(view, {
      until: () => until,
      tick: (seconds) => (view.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
      end: () => this.closePanel(),
    });
    com.tm('文本_限购').fill({ count: left });
    com.tm('按钮_购买').text = priceOf(pack);
    com.tm('按钮_购买').setClick(this, () => void buyPack(pack));
    // With nothing left the button changes, but the panel stays as long as the gift is in the
    // cache.
    com.tmc('购买按钮').isOn = left > 0;
  }

  /** From then on it stands among the limited sales. */
  private async tellSeen(): Promise<void> {
    if (this.isTelling) return;
    this.isTelling = true;
    const answer = await Game.AppNetwork.sendQuiet('CmdRechargeBargainRecommendCloseReqMsg', { tlRefId: [this.giftId] });
    // Cleared with or without an answer, so that a later redraw can try again if none came.
    this.isTelling = false;
    if (answer) Game.dispatchEvent(EventCenterEventType.updateMainUIRight);
  }
}
