/*
 * Lists the packs that `limitedGifts(true)` returns, each with its price button, purchase limit
 * and countdown. Everything runs through `updateView`, which `init`, a change of the
 * CmdRechargeBargainRecommend cache, `becomeTop` and the end of a row's countdown call alike. It
 * reads the gifts anew each time, so no copy of them is kept here, and it closes the panel once
 * there are none.
 */
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdRechargeBargainRecommendGift } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import { sortBy } from '../../script/utils/sortBy';
import type { ShowRows } from '../../uikit';
import { packOf } from './assortment';
import { buyPack, showPack } from './showPack';
import type { PackView } from './showPack';

/** Packs for a time that have been presented to the player. */
export class PanelLimitSpecialGift extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLimitSpecialGift';

  private showGifts!: ShowRows<CmdRechargeBargainRecommendGift>;

  getPoolUrl() {
    return 'ui://specialGift/组件_限时特卖' as const;
  }

  init(): void {
    this.showGifts = this.com
      .tm('list')
      .initVirtualList(this, this.renderGift)
      .keyedBy(({ refId }) => refId);
    this.updateView();
    const cache = GameCacheMgr.instance.getCache('CmdRechargeBargainRecommend');
    cache.eventProxy.addListener(EventType.onChange, this, this.updateView);
  }

  override becomeTop(opened: boolean): void {
    if (!opened) this.updateView();
  }

  private updateView(): void {
    // The cache listener and the countdowns can call in while the panel is closing; it must then
    // neither be filled nor closed again.
    if (this.destroying) return;
    const gifts = Game.ModelMgr.ModelShop.limitedGifts(true);
    if (!gifts.length) return void this.closePanel();
    // Off for a single pack, on from two.
    this.com.tmc('多行').isOn = gifts.length > 1;
    // The minus puts the largest `time` first: 100 and 300 give the keys -100 and -300, so 300
    // leads.
    this.showGifts(sortBy(gifts, ({ time }) => [-time]));
  }

  private renderGift(_index: number, view: PackView, gift: CmdRechargeBargainRecommendGift): void {
    const pack = packOf(gift.refId)!;
    showPack(view, pack);
    view.tm('文本_限购').fill({ count: gift.buyTimes, max: pack.times });
    view.tmc('显示限购').isOn = true;
    view.tmc('购买按钮').selectedPage = '是';
    view.tm('按钮_购买').setClick(this, () => void buyPack(pack));
    countdown(view, {
      until: () => Game.ModelMgr.ModelShop.getSpecialGiftEndTime(gift),
      tick: (seconds) => (view.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
      // One pack that ends redraws the whole list; the panel closes only if no other is left.
      end: () => this.updateView(),
    });
  }
}
