/*
 * Sells a card that brings diamonds each day for a week and hands out the daily share. The info
 * request and the claim both answer with the card's state, and both pass it to show, which
 * remembers the end and redraws. The state is asked for on entering, after payment results, on
 * coming back to the top and on renewal while the tab is entered.
 */
import { FW } from '../../framework/FW';
import { NetSocket } from '../../framework/net/NetSocket';
import type { CmdCardWeekly } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { Game } from '../../script/Game';
import type { GoodsList } from '../../script/ref/rows/goods';
import { renews } from '../../script/utils/renews';
import { isToday } from '../../script/utils/serverCalendar';
import { cardState, daysLeft } from './cardState';
import { showGifts } from './showGifts';

/** Row of `RefRechargeCardType`. */
const WEEK_CARD = 1;
const DAYS = 7;

/**
 * Only the first entry counts; an empty list gives 0.
 */
const numberOf = ([first]: GoodsList): number => first?.number ?? 0;

/** Diamonds each day for a week. */
export class TabWeekCard extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabWeekCard';

  /** Until when it runs; nothing before the server has told. */
  private end: number | undefined;

  getPoolUrl() {
    return 'ui://shopWeekCard/组件_商店_周卡' as const;
  }

  private get card() {
    return Game.RefMgr.RefRechargeCardType.getData(WEEK_CARD)!;
  }

  private get product() {
    return Game.RefMgr.RefPayChannel.getData(this.card.payChannelKey)!;
  }

  init(): void {
    const { com } = this;
    const { dailyRewards, firstRewards = dailyRewards } = this.card;
    showGifts(com.tm('list_首日'), firstRewards);
    showGifts(com.tm('list_每日'), dailyRewards);
    // The first day replaces one of the seven: 300 at first and 100 daily make 300 + 6 * 100 =
    // 900.
    com.tm('文本_总数').text = numberOf(firstRewards) + (DAYS - 1) * numberOf(dailyRewards);
    com.tm('按钮_购买').text = FW.G_W('￥{0}', this.product.rmb);
    com.tm('按钮_购买').setClick(this, this.buy);
    com.tm('按钮_领取').setClick(this, this.claim);
    // A tab that isn't entered can skip this, because enter asks the server anyway.
    renews(this, () => this.isEnter && this.updateView());
  }

  override enter(): void {
    NetSocket.msgEventProxy.addListener('CmdPayResultBroMsg', this, this.updateView);
    void this.updateView();
  }

  override exit(): void {
    NetSocket.msgEventProxy.removeCallerListener(this);
  }

  override becomeTop(opened: boolean): void {
    if (!opened) void this.updateView();
  }

  private async updateView(): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdShopCardWeeklyInfoReqMsg', {}, this);
    if (answer) this.show(answer.cmdCardWeekly);
  }

  private show({ cardWeeklyEndTime: end, cardWeeklyStartTime, cardWeeklyTakeTime }: CmdCardWeekly): void {
    const { com } = this;
    const { dailyRewards, firstRewards } = this.card;
    // Purchases of other things are told, too
    if (this.end !== undefined && end > this.end) Game.AppSdk.sendAdjustEvent('WeeklyCard');
    // Stored after the comparison above. The first answer only sets it; a later one reports a
    // purchase if the end has moved on, while a claim with an unchanged end reports nothing.
    this.end = end;
    // First rewards apply only on the day the card started, and only if the row has some.
    com.tm('按钮_领取', '文本_需要数量').text = numberOf((isToday(cardWeeklyStartTime) && firstRewards) || dailyRewards);
    com.tm('倒计时_文本').text = daysLeft(end);
    com.tmc('状态').selectedPage = cardState(end, cardWeeklyTakeTime);
  }

  private async claim(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdShopCardWeeklyTakeRewardReqMsg', {}, this);
    if (!answer) return;
    // The answer brings the new state along, so the button changes before the reward panel opens
    // and without another request.
    this.show(answer.cmdCardWeekly);
    await Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
  }

  private buy(): void {
    const { key, rmb } = this.product;
    const name = Game.ModelMgr.ModelRecharge.getRechargeName('TabWeekCard');
    void Game.AppSdk.pay(key, name, FW.G_W('是否花费{0}元购买周卡', rmb));
  }
}
