/*
 * Gives out an activity's gifts for seconds spent online, keeping a widget's state, badge and
 * countdown in step with what is still unclaimed. update() reads the model, draws, and runs again
 * when the countdown ends. A tap goes to claim(), which goes by the page that update() chose last.
 * The effect is then loaded, the request goes out 1 second after it begins, and at 2 seconds the
 * effect is removed and taps count again. Both waits, for the effect and for the answer, are
 * followed by a check that the bar still exists.
 */
import { clock } from '../../../../engine';
import { FW } from '../../../../framework/FW';
import type { GameActivity } from '../../../../framework/gsm/GameActivity';
import { TimeUtil } from '../../../../framework/utils/TimeUtil';
import type { Component, ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import { countdown } from '../../../utils/countdown';
import { serverNow } from '../../../utils/serverCalendar';

interface Packet {
  readonly id: number;
  /** Seconds in the game after which it can be claimed. */
  readonly time: number;
}

const RAIN = 'ui://activityNewYear2021/组件_特效_元旦活动_红包雨';
/** Milliseconds from the beginning of the rain. */
const CLAIM = 1000;
const END = 2000;

/** At New Year gifts rain for the time that a player spends in the game. */
export class RedPackets {
  /**
   * Set before the effect is loaded, so that a second tap during the wait can't claim the same
   * packet again.
   */
  private isRaining = false;

  constructor(
    private readonly bar: GameActivity,
    private readonly view: ViewAt<'ui://main/组件_下UI_任务'>,
  ) {
    view.tm('组件_红包').setClick(this, this.claim);
  }

  release(): void {
    this.view.tm('com_Effect').removeChildren(true);
  }

  private get model() {
    return Game.ModelMgr.ModelActivityNewYear;
  }

  /** Those that the player hasn't claimed yet; nothing until they are loaded. */
  private get packets(): readonly Packet[] | undefined {
    const { cmdActivityData, refActivityData } = this.model.getCmdActivityInfo();
    return refActivityData?.getData<Packet>('newYear2021RedPacket')?.filter(({ id }) => !cmdActivityData?.tlRefId.includes(id));
  }

  /** Seconds that he has spent in the game today. */
  private get online(): number {
    const { model } = this;
    // The first read starts the count for this session; later reads add the time since then to the
    // seconds the server has stored.
    model.startCountTime ??= serverNow();
    return (model.getCmdActivityInfo().cmdActivityData?.onlineTime ?? 0) + serverNow() - model.startCountTime;
  }

  update(): void {
    const isOpen = this.model.checkIsOpen();
    this.view.tmc('红包').isOn = isOpen && !Game.onWorld;
    const packets = isOpen ? this.packets : undefined;
    if (!packets) return countdown(this.bar, { until: () => undefined });
    const { online } = this;
    // With 100 seconds online and packets at 60 and 300, one is still coming: the badge shows 2 -
    // 1 = 1, the first can be claimed, and the countdown ends 200 seconds from now.
    const coming = packets.filter(({ time }) => time > online);
    const first = packets[0];
    const widget = this.view.tm('组件_红包');
    const button = widget.tm('按钮_领取');
    widget.tmc('状态').selectedPage = !first ? '已领取' : first.time > online ? '不可领取' : '可领取';
    button.tm('组件_红点', 'title').text = packets.length - coming.length;
    button.tmc('红点').isOn = !!(first && first.time <= online);
    const until = coming.length ? serverNow() - online + Math.min(...coming.map(({ time }) => time)) : undefined;
    countdown(this.bar, {
      until: () => until,
      tick: (seconds) => void (widget.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
      end: () => this.update(),
    });
  }

  private async claim(): Promise<void> {
    if (this.isRaining) return;
    const state = this.view.tm('组件_红包').tmc('状态').selectedPage;
    if (state === '已领取') return Game.showTip(FW.G_W('全部礼物已领完，请明天再来'));
    if (state === '不可领取') return Game.showTip(FW.G_W('暂无礼物可领，请耐心等待'));
    const [packet] = this.packets ?? [];
    if (!packet) return;
    this.isRaining = true;
    const rain = await FW.PackageMgr.getOrCreateCom(RAIN);
    // The bar may have gone while the effect was loading; nobody else would dispose of it then.
    if (this.bar.destroyed) return rain?.dispose();
    if (rain) this.view.tm('com_Effect').addChild(rain);
    // Without an effect there is nothing to wait for, so both delays are 0; the claim is still
    // sent.
    clock.once(rain ? CLAIM : 0, this.bar, () => this.send(packet.id));
    clock.once(rain ? END : 0, this.bar, () => this.endRain(rain));
  }

  private endRain(rain: Component | undefined): void {
    this.isRaining = false;
    rain?.dispose();
  }

  private async send(refId: number): Promise<void> {
    const { model } = this;
    const activityId = model.getCmdActivity()?.id;
    if (activityId === undefined) return;
    const answer = await Game.AppNetwork.send('CmdActivityNewYear2021RedPacketRewardReqMsg', { activityId, refId });
    // Read again, because the activity may have ended while the answer was on its way.
    const activity = model.getCmdActivity();
    if (!answer || !activity || this.bar.destroyed) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    model.updateActivity(activity, refId);
  }
}
