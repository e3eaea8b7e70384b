/*
 * Shows the month card: its daily gifts, its effects, a calendar of its thirty days, and the
 * buttons to buy it and to claim. `init` fills what stays the same and subscribes to the recharge
 * row. `updateView` then derives the card's state, the days left and today's place in the calendar
 * from that row whenever it changes or the panel comes to the top. Buying and claiming don't touch
 * the view themselves; it follows the row.
 */
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { CmdMonthCardTypeEnum } from '../../netProto/CmdInterface';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { Game } from '../../script/Game';
import type { Effect } from '../../script/ref/rows/effects';
import type { ViewAt } from '../../uikit';
import { cardState, daysLeft } from './cardState';
import { showGifts } from './showGifts';
import { renews } from '../../script/utils/renews';

/** Row of `RefRechargeCardType`. */
const MONTH_CARD = 2;
const DAYS = Array.from({ length: 30 }, (_, i) => i + 1);
/** Item with the card's picture. */
const PICTURE = 500_109;

/** Gifts each day for a month, and help as long as the card lasts. */
export class PanelMonthCard extends PanelFullBase {
  static override readonly __cname: string = 'PanelMonthCard';

  /**
   * End of the card as last seen. A later one in the row means that the card was bought or
   * prolonged.
   */
  private end = 0;
  /** Of the days of the card, from 1; 0 without one. */
  private today = 0;

  getPoolUrl() {
    return 'ui://payCard/组件_商店_月卡' as const;
  }

  private get card() {
    return Game.RefMgr.RefRechargeCardType.getData(MONTH_CARD)!;
  }

  private get product() {
    return Game.RefMgr.RefPayChannel.getData(this.card.payChannelKey)!;
  }

  init(): void {
    const { com } = this;
    const { key, rmb } = this.product;
    showGifts(com.tm('list_每日'), this.card.dailyRewards);
    com.tm('list_效果').initVirtualList(this, this.renderEffect)(Game.RefMgr.RefRechargeCard.getData(key)?.effect);
    com.tm('组件_通用_物品').updateByRefId(PICTURE);
    com.tm('组件_通用_物品').hideBg();
    com.tm('按钮_领取', '文本_需要数量').text = this.card.dailyRewards[0]?.number ?? 0;
    com.tm('按钮_购买').text = FW.G_W('￥{0}', rmb);
    com.tm('按钮_购买').setClick(this, this.buy);
    com.tm('按钮_领取').setClick(this, this.claim);
    // Set before the first `updateView`, so that a card the player already has isn't reported as a
    // new purchase.
    this.end = Game.ModelMgr.ModelRecharge.getCmdRecharge()?.cardMonthEndTime ?? 0;
    GameCacheMgr.instance.getCache('CmdRecharge').eventProxy.addListener(EventType.onUpdate, this, this.updateView);
    renews(this, this.updateView);
  }

  override becomeTop(): void {
    this.updateView();
  }

  private updateView(): void {
    const row = Game.ModelMgr.ModelRecharge.getCmdRecharge();
    if (!row) return;
    const { cardMonthEndTime: end, cardMonthTakeTime } = row;
    // Purchases of other things change the row, too
    if (end > this.end) Game.AppSdk.sendAdjustEvent('MonthlyCard');
    // Remembered after the comparison, so a further update with the same end reports nothing.
    this.end = end;
    const state = cardState(end, cardMonthTakeTime);
    this.com.tm('倒计时_文本').text = daysLeft(end);
    this.com.tmc('状态').selectedPage = state;
    // Thirty days left would give day 0, which is raised to 1; with 12 left it is day 18. It has
    // to be set before the list below, because `renderDay` reads it.
    this.today = state === '未购买' ? 0 : Math.max(1, DAYS.length - daysLeft(end));
    this.com.tm('list_日期').initVirtualList(this, this.renderDay)(DAYS);
  }

  private renderEffect(_index: number, line: ViewAt<'ui://payCard/组件_效果'>, { number, subType, type }: Effect): void {
    const effects = Game.RefMgr.RefSystemEffectSub.getTlRef().map(({ data }) => data);
    // `type` alone isn't enough, as effects are told apart by `subType` as well. An unknown pair
    // leaves the name empty.
    line.tm('文本_名字').text = effects.find((each) => each.type === type && each.subType === subType)?.desc ?? '';
    line.tm('文本_数值').text = `+${number}`;
  }

  private renderDay(_index: number, cell: ViewAt<'ui://payCard/组件_日期'>, day: number): void {
    // Without a card `today` is 0, and as the days begin with 1 they all lie ahead.
    cell.tmc('日期').selectedPage = day < this.today ? '已过' : day === this.today ? '今天' : '以后';
    cell.tm('文本_日期').text = day;
  }

  private async claim(): Promise<void> {
    const cmdMonthCardTypeEnum = CmdMonthCardTypeEnum.MonthCardType_super;
    const answer = await Game.AppNetwork.send('CmdRechargeCardTakeRewardReqMsg', { cmdMonthCardTypeEnum }, this);
    // Without an answer no rewards are shown.
    if (answer) await Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
  }

  private buy(): void {
    const { key, rmb } = this.product;
    const name = Game.ModelMgr.ModelRecharge.getRechargeName('PanelMonthCard');
    void Game.AppSdk.pay(key, name, FW.G_W('是否花费{0}元购买月卡', rmb));
  }
}
