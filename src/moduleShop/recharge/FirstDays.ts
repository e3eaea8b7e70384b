/*
 * Runs the page of the first purchase: the day buttons, the price of the pack and the claim of
 * each day's goods. `day` holds the choice, `info` asks the model about that day, and `show` turns
 * the answer into switches, texts and a countdown. Choosing a day goes through the panel's
 * `update`, which calls `show` again. `chooseNext` only sets the day, so the panel has to redraw
 * after it.
 */
import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { sells } from '../../script/controller/common/purchases';
import { moveIn } from '../../script/controller/hud/gains/moveIn';
import { Game } from '../../script/Game';
import type { FirstPayInfo } from '../../script/model/ModelRecharge';
import { RefGame } from '../../script/ref/RefGame';
import type { GoodsList } from '../../script/ref/rows/goods';
import type { RechargeFirst } from '../../script/ref/rows/payment';
import { countdown } from '../../script/utils/countdown';
import { DAY } from '../../script/utils/serverCalendar';
import type { ShapeAt } from '../../uikit';
import { reportPopup } from '../gifts/GiftStand';
import { showContents } from '../gifts/showContents';
import type { PanelPayFrist } from './PanelPayFrist';

type View = ShapeAt<'ui://payFirst/组件_首充_主界面'>['children']['弹窗_分页1'];

const BUTTONS = [1, 2, 3, 4, 5, 6, 7] as const;

/** Soldiers take their places in the city one after the other. */
async function settleIn(goods: GoodsList): Promise<void> {
  // Awaiting each `moveIn` keeps the next from starting before the last is done. Goods that aren't
  // in RefItemSoldier count as 0 and are passed over; a number of 2 moves in twice.
  for (const { number, refId } of goods) {
    const count = Game.RefMgr.RefItemSoldier.getData(refId, false) ? number : 0;
    for (let i = 0; i < count; i++) await moveIn(refId);
  }
}

/** The page with the first purchase: its price, and what each day after it brings. */
export class FirstDays {
  /** The one on show, from 1. */
  private day = 1;
  private readonly buy: ReturnType<typeof sells<RechargeFirst>>;

  constructor(
    private readonly panel: PanelPayFrist,
    private readonly com: View,
  ) {
    this.buy = sells<RechargeFirst>(panel, { sold: () => Game.AppSdk.sendAdjustEvent('FirstPurchasePack') });
    for (const day of BUTTONS) {
      const button = com.tm(`按钮_天数${day}`);
      button.tm('title1').text = button.tm('title2').text = FW.G_W('第{0}天', day);
      button.setClick(null, () => this.choose(day));
    }
    com.tm('按钮_领取').setClick(this, this.claim);
  }

  /** The day whose reward the player can take next. */
  chooseNext(): void {
    // Asked without a day, the model picks one itself; if it has no answer, the page stays with
    // day 1.
    this.day = Game.ModelMgr.ModelRecharge.getFirstPayInfo()?.dayIndex ?? 1;
  }

  /** The pack has come up by itself. */
  report(): void {
    const pack = this.info?.data;
    if (pack) reportPopup('rechargeFirst', pack.id);
  }

  private get info(): FirstPayInfo | undefined {
    return Game.ModelMgr.ModelRecharge.getFirstPayInfo(1, this.day);
  }

  private choose(day: number): void {
    this.day = day;
    this.panel.update();
  }

  show(): void {
    const { info } = this;
    if (!info?.data) return;
    this.showDay(info, info.data);
    const { dayIndex, isCanDraw, isHavePay, nowDay } = info;
    const { com } = this;
    // Day 3 is ahead while it is day 2. Before the purchase no day is ahead, so no countdown
    // shows.
    const isAhead = isHavePay && dayIndex > nowDay;
    com.tmc('激活').isOn = isHavePay;
    com.tmc('领取').isOn = isCanDraw;
    // A day that is paid for, reached and no longer claimable counts as taken.
    com.tmc('已领').isOn = isHavePay && !isAhead && !isCanDraw;
    com.tmc('倒计时').isOn = isAhead;
    com.tmc('付款').selectedPage = isHavePay ? '无' : dayIndex === 1 ? '价格' : '提示';
    // The next reset opens tomorrow's day, so on day 2 nothing is added for day 3, while day 5
    // opens two days after that reset.
    const end = Game.ModelMgr.ModelTime.getNextResetTime() + (dayIndex - nowDay - 1) * DAY;
    countdown(this.panel, {
      // There is no end to count to unless the chosen day is ahead.
      until: () => (com.tmc('倒计时').isOn ? end : undefined),
      tick: (seconds) => (com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds) + FW.G_W('后可免费领取')),
      end: () => this.panel.update(),
    });
  }

  private showDay({ dayIndex, totalDay }: FirstPayInfo, pack: RechargeFirst): void {
    const { com } = this;
    const { ModelRecharge } = Game.ModelMgr;
    const taken = ModelRecharge.getCmdRecharge()?.firstRechargeDayReward ?? [];
    for (const day of BUTTONS) {
      const button = com.tm(`按钮_天数${day}`);
      button.visible = day <= totalDay;
      button.tmc('选择').isOn = day === dayIndex;
      button.tmc('领过').isOn = taken.includes(day);
    }
    // Days count from 1, the pack's arrays from 0.
    const at = dayIndex - 1;
    const { language } = FW.SdkConfig;
    // Chinese uses the plain `icon3`, other languages a field with their code at the end, such as
    // `icon3en` for 'en'. The cast only satisfies the type: without such a field `worth` is
    // undefined and the text gets an empty amount.
    const worth = pack[`icon3${language === 'zh-CN' ? '' : language}` as 'icon3'];
    const showcase = pack.icon1[at] ?? '';
    // A picture that the controller has no page for falls back to the page without one.
    com.tmc('展示').select(com.tmc('展示').hasPage(showcase) ? showcase : '无');
    com.tm('icon').url = RefGame.urlOf(pack.icon2[at]);
    com.tm('文本_总值').text = FW.G_W('{0}元', worth?.[at] ?? '');
    showContents(com.tm('list_day'), pack.dayReward[at] ?? []);
    const product = Game.RefMgr.RefPayChannel.getData(pack.payChannelKey)!;
    const { diamond = 0, extraDiamond = 0, rmb } = product;
    com.tm('文本_立得').fill({ count: diamond + extraDiamond });
    com.tm('按钮_价格').text = FW.G_W('￥{0}', rmb);
    com
      .tm('按钮_价格')
      .setClick(null, () =>
        this.buy(pack, { fromType: 'rechargeFirst', id: pack.id }, product, ModelRecharge.getRechargeName('PanelPayFrist1')),
      );
  }

  private async claim(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdRechargeFirstTakeRewardReqMsg', { tlRefId: [this.day] }, this.panel);
    if (!answer) return;
    // After the last claim no day is left, so the panel turns to the card right away instead of
    // waiting for the soldiers and the reward panel.
    if (!Game.ModelMgr.ModelRecharge.isHaveFirstPay() && !this.panel.isDestroyed()) this.panel.turnTo('2');
    const goods = answer.cmdGoodsList.tlCmdGoods;
    // The reward panel follows only when the soldiers have moved in.
    await settleIn(goods);
    await Game.CtrlMgr.CtrlTip.showPanelShowReward(goods);
  }
}
