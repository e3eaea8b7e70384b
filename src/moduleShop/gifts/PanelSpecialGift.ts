/*
 * Shows the packs of the day in a list, and beside it a box of free supplies that Supply runs by
 * itself. `beginDay` sets the time of the next reset and then draws the list; it runs on opening
 * and again at each `theNextDay` event. Cache changes and a return to the top only redraw the list
 * from `assortment`. A ware without a gift is drawn as sold out.
 */
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import type { ShowRows } from '../../uikit';
import { assortment } from './assortment';
import type { Ware } from './assortment';
import { buyPack, showPack } from './showPack';
import type { PackView } from './showPack';
import { Supply } from './Supply';

/** The packs of the day, and free supplies. */
export class PanelSpecialGift extends PanelFullBase {
  static override readonly __cname: string = 'PanelSpecialGift';

  /** When the next day begins. */
  private reset = 0;
  private showWares!: ShowRows<Ware>;

  getPoolUrl() {
    return 'ui://specialGift/组件_特惠礼包' as const;
  }

  override isComBg = true;

  init(): void {
    // Keyed by the pack and not by the gift, as a sold-out ware has no gift.
    this.showWares = this.com
      .tm('list')
      .initVirtualList(this, this.renderWare)
      .keyedBy(({ pack }) => pack.id);
    this.setTitleHelpClick();
    this.beginDay();
    Game.addListener(EventCenterEventType.theNextDay, this, this.beginDay);
    const cache = GameCacheMgr.instance.getCache('CmdRechargeBargainRecommend');
    cache.eventProxy.addListener(EventType.onChange, this, this.updateView);
    // Needs no field: the click handler and the countdown that it sets up keep the object alive.
    void new Supply(this, this.com.tm('组件_物资补给')).ask();
  }

  override becomeTop(opened: boolean): void {
    if (!opened) this.updateView();
  }

  override clickTitleHtlp(): void {
    void Game.CtrlMgr.CtrlTip.showPanelShowHelpByKey('chaozhishangcheng');
  }

  private beginDay(): void {
    // Set before the rows are drawn, because their countdowns run to it.
    this.reset = Game.ModelMgr.ModelTime.getNextResetTime();
    this.updateView();
  }

  private updateView(): void {
    const wares = assortment();
    // An empty assortment leaves the rows already shown as they are.
    if (wares.length) this.showWares(wares);
  }

  private renderWare(_index: number, view: PackView, { gift, pack }: Ware): void {
    const { times: max } = pack;
    showPack(view, pack);
    // A sold-out ware counts as fully bought: with `times` 3 it shows 3 of 3, while a gift with
    // one bought shows 1 of 3.
    view.tm('文本_限购').fill({ count: gift ? gift.buyTimes : max, max });
    view.tmc('显示限购').isOn = true;
    view.tmc('购买按钮').isOn = !!gift;
    view.tm('按钮_购买').setClick(this, () => void buyPack(pack));
    // There is no `end` here: the new day is drawn by the `theNextDay` event.
    countdown(view, {
      until: () => this.reset,
      tick: (seconds) => (view.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
    });
  }
}
