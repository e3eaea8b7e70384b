/*
 * Runs the shop that opens at set hours. Entering the tab, the end of a countdown and a paid or
 * free change all ask the server for the shelf, and each answer goes through show(), which sets
 * the page, the countdown and, if the shop is open, the wares. The opening kept here decides both
 * the page and the time counted down to.
 */
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { Game } from '../../script/Game';
import type { Answer } from '../../script/net/messages';
import type { Reduced } from '../../script/ref/rows/shop';
import type { Opening } from '../../script/ref/shopHours';
import { countdown } from '../../script/utils/countdown';
import { serverNow } from '../../script/utils/serverCalendar';
import { sortBy } from '../../script/utils/sortBy';
import { TabWares } from './TabWares';

const LEFT = '#259911';
const NONE_LEFT = '#FF4849';

/** Opens some times a day, each time with other offers, which the player can have changed. */
export class TabLimitTimeShop extends TabWares<Reduced> {
  static override readonly __cname: string = 'TabLimitTimeShop';

  private opening: Opening | undefined;

  getPoolUrl() {
    return 'ui://shopLimitTimeShop/组件_商店_限时购买' as const;
  }

  override init(): void {
    super.init();
    // Both buttons send the same request; showChanges() selects the page for a free or a paid
    // change.
    for (const button of ['按钮_免费', '按钮_钻石'] as const) this.com.tm(button).setClick(this, this.redraw);
  }

  override enter(): void {
    void this.ask();
  }

  override exit(): void {
    // Without an opening, isOpen is false and nextTurn undefined, until the next answer sets it
    // again.
    this.opening = undefined;
  }

  protected order(refId: number, number: number) {
    return Game.AppNetwork.send('CmdShopTimeLimitShopBuyReqMsg', { refId, number });
  }

  private async ask(): Promise<void> {
    // isRefresh false only reads the shelf; redraw() sends true to have it changed.
    this.show(await Game.AppNetwork.sendQuiet('CmdShopTimeLimitShopInfoReqMsg', { isRefresh: false }, this));
  }

  private async redraw(): Promise<void> {
    this.show(await Game.AppNetwork.send('CmdShopTimeLimitShopInfoReqMsg', { isRefresh: true }, this));
  }

  /** A refused change leaves all as it is. */
  private show(shelf: Answer<'CmdShopTimeLimitShopInfoReqMsg'> | undefined): void {
    // An answer can arrive after the player has left the tab, and must not bring back the opening
    // that exit() cleared.
    if (!shelf || !this.isEnter) return;
    const { RefTimeLimitShop } = Game.RefMgr;
    // The order matters: isOpen needs the opening, and nextTurn, which the countdown reads, needs
    // the page.
    this.opening = Game.ModelMgr.ModelShop.initTabLimitTimeShopDate();
    this.com.tmc('状态').selectedPage = this.isOpen ? '开启' : '等待';
    countdown(this, { until: () => this.nextTurn, tick: this.showTime, ask: this.ask });
    if (!this.isOpen) return;
    this.count(shelf.tlCmdShopGoods);
    // Goods without a row in the client's table are left out.
    const wares = shelf.tlCmdShopGoods.map(({ refId }) => RefTimeLimitShop.getData(refId)).filter((ware) => ware !== undefined);
    this.showWares(sortBy(wares, ({ order }) => [order]));
    this.showChanges(shelf.refreshTimes);
  }

  private get isOpen(): boolean {
    return !!this.opening && this.opening.startTime <= serverNow();
  }

  /** When it closes, or opens the next time. */
  private get nextTurn(): number | undefined {
    // Goes by the page that show() last set, not by the clock. Otherwise the target would jump
    // from startTime to endTime by itself at the moment of opening, before the new shelf has been
    // asked for.
    const page = this.com.tmc('状态').selectedPage;
    return page === '开启' ? this.opening?.endTime : this.opening?.startTime;
  }

  private showTime(seconds: number): void {
    const time = TimeUtil.timeSec2HMSStr(seconds);
    this.com.tm('文本_时间').text = time;
    this.com.tm('文本_提示1').fill({ count: time });
  }

  /** How often the player can have the offers changed, and what the next time costs. */
  private showChanges(made: number): void {
    const { com } = this;
    const prices = Game.RefMgr.RefShopConfig.setting('timeLimitShopRefreshConsume') ?? [];
    // The number of changes made is the index of the next price. With prices 0, 0 and 20, one
    // change made gives 0, so the next is free and 2 are left; after three there is no price, and
    // none are left.
    const price = prices[made];
    com.tmc('刷新').selectedPage = price === undefined ? '无' : price > 0 ? '钻石' : '免费';
    com.tm('按钮_钻石', '文本_需要数量').text = price ?? 0;
    // Held at 0 in case more changes were made than there are prices.
    com.tm('文本_剩余次数').text = Math.max(0, prices.length - made);
    com.tm('文本_剩余次数').color = price === undefined ? NONE_LEFT : LEFT;
    com.tm('文本_次数').text = `/${prices.length}`;
  }
}
