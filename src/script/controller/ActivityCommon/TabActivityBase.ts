import type { CmdActivitySimple, CmdActivityTime } from '../../../netProto/messages';
import type { Component } from '../../../uikit';
import { FW } from '../../../framework/FW';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import { AppGameTabUsePool } from '../../base/AppGameTabUsePool';
import { Game } from '../../Game';
import { endOf } from '../../model/activity/list';
import { renews } from '../../utils/renews';
import { serverNow } from '../../utils/serverCalendar';
import type { ViewActivityImage } from '../../view/ViewActivityImage';
import { veiled } from '../loading/veiled';
import { givenButton } from './hubButtons';
import type { Given, HubButton } from './hubButtons';

/** Base of the pages of screens that list activities. It loads anew whenever the player comes back to it. */
export abstract class TabActivityBase extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabActivityBase';

  protected button!: HubButton;
  /** In seconds. */
  private roundStart: number | undefined;
  private loading: Promise<unknown> | undefined;

  init(given: Given): void {
    const com: Component = this.com;
    const button = givenButton(given);
    this.button = button;
    (com.getChild('组件_宣传背景') as ViewActivityImage | undefined)?.updateByKey(button.btnKey);
    this.showRound();
    renews(this, this.beginRound, this.activityId);
  }

  private beginRound(): void {
    this.showRound();
    this.beginDay();
  }

  /** Some activities begin anew as soon as they end. */
  private showRound(): void {
    const time = this.getActivityCmd()?.cmdActivityTime;
    if (time && time.startTime !== this.roundStart) this.showPeriod(time);
    this.roundStart = time?.startTime;
  }

  /** Another day may bring more. Pages that aren't on show ask when the player comes back. */
  protected beginDay(): void {
    if (this.isEnter) void this.reload();
  }

  /** Asks the server and shows what it has told. After each `await` it must ask whether the page is still there. */
  abstract updateView(): unknown;

  override enter(): void {
    void this.reload();
  }

  private async reload(): Promise<void> {
    const loading = Promise.resolve(this.updateView());
    this.loading = loading;
    try {
      await loading;
    } finally {
      if (this.loading === loading) this.loading = undefined;
    }
  }

  /**
   * For taps that need what the page doesn't know yet. They share what it loads already, and no other tap can come before they
   * are carried out. False once the player is elsewhere.
   */
  protected async untilLoaded(): Promise<boolean> {
    await veiled(`net_${this.className}`, () => this.loading ?? this.reload());
    return this.isEnter && !this.isDestroyed();
  }

  /** What was open above it may have changed what it shows. */
  override becomeTop(opened: boolean, _param?: unknown): void {
    if (!opened) void this.reload();
  }

  get activityId(): number {
    return this.button.activityId;
  }

  /** Nothing for pages that aren't those of an activity, and once that is over. */
  getActivityCmd(): CmdActivitySimple | undefined {
    return Game.ModelMgr.ModelActivity.getCmdAcivityById(this.activityId);
  }

  /** When the player can do no more here, in seconds. */
  protected get endTime(): number | undefined {
    return endOf(this.getActivityCmd());
  }

  protected get isOver(): boolean {
    return (this.endTime ?? 0) <= serverNow();
  }

  /** By its main time, whatever it still offers. */
  checkIsOpen(): boolean {
    return Game.ModelMgr.ModelActivity.isActivityOpenById(this.activityId);
  }

  /** Takes the page off its screen. */
  protected leave(): void {
    Game.CtrlMgr.CtrlActivityCommon.delActivityTab(this.button.className);
  }

  /** The same for whoever has stayed on it until the activity was over. Answers that it isn't open. */
  protected leaveAsOver(): false {
    Game.showTip(FW.G_W('活动已结束'));
    this.leave();
    return false;
  }

  /** Writes when it begins and ends, for views that have `period()`. */
  protected showPeriod(time: CmdActivityTime | undefined): void {
    const com: Component = this.com;
    if (!time) return;
    for (const [name, seconds] of [
      ['文本_开始时间', time.startTime],
      ['文本_结束时间', time.endTime],
    ] as const) {
      const text = com.getChild(name);
      if (text) text.text = TimeUtil.time2String2(seconds * 1000, true);
    }
  }
}
