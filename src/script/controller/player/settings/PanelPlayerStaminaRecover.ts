/*
 * Shows the player's stamina with a countdown to the next point, and offers more of it for
 * diamonds or by a drink. The server tells the times and how often stamina was bought today, and
 * the price follows from that count. `updateView` draws everything from the cache and these
 * fields, so whatever changes one of them calls it afterwards. When a countdown ends, `recover`
 * asks the server, whose answer starts the next one.
 */
import { EventType } from '../../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { FW } from '../../../../framework/FW';
import type { ShowRows, ViewAt } from '../../../../uikit';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import { countdown } from '../../../utils/countdown';
import { EventCenterEventType } from '../../EventCenter';

/** Item that brings some stamina. */
const DRINK = 500108;

/**
 * The value is the data of a row, its key in the list and what `chosen` holds.
 */
type Way = 'diamonds' | 'item';

/** How much stamina the player has, when more comes by itself, and how to have it now. */
export class PanelPlayerStaminaRecover extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelPlayerStaminaRecover';

  // Times of the server: when a point came last, and until the next one. In seconds
  private last = 0;
  /**
   * While it is 0 no countdown runs.
   */
  private interval = 0;
  /** Of today; nothing until the server has told it. */
  private buyTimes: number | undefined;
  private chosen: Way = 'diamonds';
  private showWays!: ShowRows<Way>;

  getPoolUrl() {
    return 'ui://player/组件_角色_恢复体力' as const;
  }

  init(): void {
    const { com } = this;
    this.showWays = com
      .tm('list')
      .initVirtualList(this, this.renderWay, this.choose)
      .keyedBy((way) => way);
    com.tm('按钮_购买').setClick(this, this.buy);
    com.tm('按钮_使用').setClick(this, this.use);
    // Drawn at once from the cache. The price stays empty until the request below is answered.
    this.updateView();
    GameCacheMgr.instance.getCache('CmdPlayer').eventProxy.addListener(EventType.onUpdate, this, this.updateView);
    // The count of purchases is that of a day, so a new day needs a new answer.
    Game.addListener(EventCenterEventType.theNextDay, this, this.request);
    void this.request();
  }

  private get player() {
    return Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
  }

  private get isRested(): boolean {
    return this.player.stamina >= this.player.staminaLimit;
  }

  /** It rises with each purchase of the day. */
  private get price(): number | undefined {
    // Unknown is not the same as free: undefined greys the button, while a price of 0 can be
    // bought without a look at the diamonds.
    if (this.buyTimes === undefined) return undefined;
    const prices = Game.RefMgr.RefShopVirtual.getData(1)?.priceValueList ?? [];
    // Beyond the end the last price holds. With 50, 50, 100 and 3 purchases the index is min(3, 2)
    // = 2, so the price is 100. An empty list gives 0.
    return prices[Math.min(this.buyTimes, prices.length - 1)] ?? 0;
  }

  private async request(): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdPlayerStaminaInfoReqMsg', {}, this);
    if (!answer) return;
    this.buyTimes = answer.buyTimes;
    this.takeTimes(answer);
  }

  private takeTimes(times: { readonly staminaLastRecoverTime: number; readonly staminaRecoverInterval: number }): void {
    this.last = times.staminaLastRecoverTime;
    this.interval = times.staminaRecoverInterval;
    this.updateView();
    countdown<PanelPlayerStaminaRecover>(this, {
      // Nothing is counted while stamina is full. With a last point at 1000 and an interval of 300
      // the next one is due at 1300.
      until: () => (this.isRested || !this.interval ? undefined : this.last + this.interval),
      tick: this.showTimes,
      ask: this.recover,
    });
  }

  private updateView(): void {
    const { com, player, price } = this;
    const hasItem = this.held > 0;
    // When the last drink is gone its row goes too, so the choice has to return to diamonds before
    // the rows are drawn.
    if (!hasItem) this.chosen = 'diamonds';
    this.showWays(hasItem ? ['diamonds', 'item'] : ['diamonds']);
    com.tmc('体力已满').isOn = this.isRested;
    // Greyed is only a look here: the button still takes taps, and `buy` answers them with a hint
    // or a new request.
    com.tm('按钮_购买').greyed = this.isRested || price === undefined;
    com.tm('按钮_使用').greyed = this.isRested;
    com.tmc('使用道具').isOn = this.chosen === 'item';
    com.tm('文本_消耗').text = price ?? '';
    com.tm('组件_进度条').max = player.staminaLimit;
    com.tm('组件_进度条').value = player.stamina;
  }

  private get held(): number {
    return GameCacheMgr.instance.get('CmdItem', DRINK)?.number ?? 0;
  }

  private showTimes(left: number): void {
    const missing = this.player.staminaLimit - this.player.stamina;
    this.com.tm('nextTime').fill({ time: spoken(left) });
    // The next point comes after `left`, each further one after a whole interval. With 3 points
    // missing, 100 seconds left and an interval of 300, that is 100 + 2 × 300 = 700 seconds.
    this.com.tm('fullTime').fill({ time: spoken(left + (missing - 1) * this.interval) });
  }

  private async recover(): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdPlayerStaminaRecoverReqMsg', {}, this);
    if (answer) this.takeTimes(answer);
  }

  // ---- Ways to more ----

  private renderWay(_index: number, item: ViewAt<'ui://player/组件_角色_体力'>, way: Way): void {
    const { RefGoods, RefPlayerProperty, RefShopVirtual } = Game.RefMgr;
    // The goods come from the same shop row as the prices.
    const [bought] = RefShopVirtual.getData(1)?.goods ?? [];
    const cell = item.tm('组件_通用_物品');
    item.tmc('选择框').isOn = way === this.chosen;
    // The tap is meant for the row, which chooses the way; the cell shall not take it.
    cell.touchable = false;
    if (way === 'item') {
      cell.updateByRefId(DRINK, this.held);
      item.tm('文本_物品名字').text = RefGoods.getRef(DRINK)?.name ?? '';
    } else if (bought) {
      cell.updateByRefId(bought.refId, bought.number);
      item.tm('文本_物品名字').text = `${bought.number} ${RefPlayerProperty.getData(bought.refId)?.name ?? ''}`;
    }
  }

  private choose(_item: object, _index: number, way: Way): void {
    this.chosen = way;
    this.updateView();
  }

  private async buy(): Promise<void> {
    const { price } = this;
    if (this.isRested) return Game.showTip(FW.G_W('当前体力已满'));
    // An answer that was lost is asked for again
    if (price === undefined) return this.request();
    // The check against the diamonds is left out when the purchase is free.
    if (price > 0 && !Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(price, 'diamond')) return;
    const answer = await Game.AppNetwork.send('CmdPlayerStaminaBuyReqMsg', {}, this);
    // The panel may have been closed while the server was answering, and its view must not be
    // touched then.
    if (this.isDestroyed()) return;
    // A lost answer makes the count unknown again, so the old price disappears until the request
    // below has brought the new one.
    this.buyTimes = answer?.buyTimes;
    this.updateView();
    // It may have been bought all the same
    if (!answer) await this.request();
  }

  private async use(): Promise<void> {
    if (this.isRested) return Game.showTip(FW.G_W('当前体力已满'));
    const answer = await Game.AppNetwork.send('CmdItemUseReqMsg', { refId: DRINK, num: 1 }, this);
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList?.tlCmdGoods);
    // Draws the new number of drinks, and drops their row if this was the last.
    this.updateView();
  }
}

/** Without the larger units that it doesn't have. */
export function spoken(seconds: number): string {
  // For 3661 seconds this gives 1 hour and 61 % 60 = 1 minute, which leaves 1 second.
  const [hours, minutes] = [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60];
  // Hours and minutes of 0 become false and are filtered out. The seconds are always text, so 0 is
  // still told as 0 seconds.
  return [hours > 0 && hours + FW.G_W('时'), minutes > 0 && minutes + FW.G_W('分'), Math.floor(seconds % 60) + FW.G_W('秒')]
    .filter((part) => part)
    .join(' ');
}
