import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import type { CmdActivitySigninInfoRspMsg } from '../../netProto/messages';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { Speaker } from '../../script/controller/guide/dialogs/Speaker';
import { Game } from '../../script/Game';
import type { Component } from '../../uikit';

const DAYS = [1, 2, 3, 4, 5, 6, 7] as const;
type Day = (typeof DAYS)[number];

/** A gift for each of the first seven days on which the player comes. */
export class TabNewSevenSign extends TabActivityBase {
  static override readonly __cname: string = 'TabNewSevenSign';

  private guide: Speaker | undefined;
  private told: CmdActivitySigninInfoRspMsg = { loginDays: 0, signinReward: [] };
  private chosen: Day | undefined;

  getPoolUrl() {
    return 'ui://activity/组件_活动_新手七日签到' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    this.guide = new Speaker(this.com.tm('人物'));
    this.guide.show(undefined, false);
    for (const day of DAYS) {
      this.cellOf(day).setClick(this, this.choose, [day]);
      this.showGoods(day);
    }
    this.com.tm('按钮_领取').setClick(this, this.claim);
    this.show();
  }

  override release(): void {
    this.guide?.leave();
  }

  override async updateView(): Promise<void> {
    const told = await Game.AppNetwork.sendQuiet('CmdActivitySigninInfoReqMsg', {}, this);
    if (!told || this.isDestroyed()) return;
    this.told = told;
    this.show();
  }

  /** Nothing that opens above changes it. */
  override becomeTop(): void {}

  private cellOf(day: Day) {
    return this.com.tm(`组件_新手七日签到项${day}`);
  }

  private showGoods(day: Day): void {
    const cell: Component = this.cellOf(day);
    cell.tm('文本_天数')!.text = FW.G_W(`第${day}天`);
    for (const [i, { number, refId }] of (Game.RefMgr.RefSignin.getData(day)?.reward ?? []).entries()) {
      const place = cell.tm(`道具${i + 1}`) as Component | undefined;
      if (!place) continue;
      Game.CtrlMgr.CtrlCommon.renderGoodsItem(i, place, { refId, number: 0 });
      place.tm('文本_数量')!.text = `X${BigNumberUtil.shotNumber(number)}`;
    }
  }

  private stateOf(day: Day): '未开启' | '可领取' | '已领取' {
    if (day > this.told.loginDays) return '未开启';
    return this.told.signinReward.includes(day) ? '已领取' : '可领取';
  }

  private show(): void {
    for (const day of DAYS) this.cellOf(day).tmc('状态').selectedPage = this.stateOf(day);
    this.mark(DAYS.find((day) => this.stateOf(day) === '可领取'));
  }

  private mark(chosen: Day | undefined): void {
    this.chosen = chosen;
    for (const day of DAYS) this.cellOf(day).tmc('选中').isOn = day === chosen;
    this.com.tmc('可领取').isOn = !!chosen;
  }

  private choose(day: Day): void {
    if (this.stateOf(day) === '可领取') this.mark(day);
  }

  private async claim(): Promise<void> {
    const { chosen } = this;
    if (!chosen) return;
    const answer = await Game.AppNetwork.send('CmdActivitySigninTakeRewardReqMsg', { loginDay: chosen }, this);
    if (!answer) return;
    const { CtrlTip } = Game.CtrlMgr;
    const { cmdGoodsList, signin } = answer;
    void (Game.AppSdk.isOpenAd
      ? CtrlTip.showPanelSignTip(cmdGoodsList.tlCmdGoods, chosen)
      : CtrlTip.showPanelShowReward(cmdGoodsList.tlCmdGoods));
    const { ModelActivity } = Game.ModelMgr;
    if (!signin) ModelActivity.cmdGameActivity = { ...ModelActivity.cmdGameActivity!, signin };
    if (this.isDestroyed()) return;
    this.told = answer;
    if (signin) {
      this.show();
      this.cellOf(chosen).getTransition('t0')?.play();
    } else this.leave();
  }
}
