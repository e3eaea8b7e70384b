import { TimeUtil } from '../../../../framework/utils/TimeUtil';
import type { ViewAt } from '../../../../uikit';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import { RefGame } from '../../../ref/RefGame';
import { countdown } from '../../../utils/countdown';
import { serverNow } from '../../../utils/serverCalendar';

type Diamonds = 'ui://speedUp/组件_加速弹窗_钻石加速';
type Items = 'ui://speedUp/组件_加速弹窗_道具加速';

/** Something that takes time, and can end sooner. Times are in seconds. */
export interface SpeedUp {
  readonly allTime?: number;
  /** What is over when the popup opens. A function tells it anew, where it doesn't grow by the clock. */
  readonly passTime?: number | (() => number);
  /** Items that may be used, in the order of the list. */
  readonly tlItemId?: readonly number[];
  /** Diamonds for finishing it now. The popup closes once it costs none. */
  readonly getConsumeCallback?: () => number;
  readonly getConsumeCallbackCaller?: unknown;
  /** Sends the request, and closes the popup when it has been answered. */
  readonly requestSpeedUpCallback?: (useItem: boolean, refId?: number, count?: number) => unknown;
  readonly requestSpeedUpCallbackCaller?: unknown;
}

/** Offers to finish something for diamonds. */
export abstract class SpeedUpPopup extends AppGamePanelUsePool {
  static override readonly __cname: string = 'SpeedUpPopup';

  protected what!: SpeedUp;
  private readonly opened = serverNow();
  private price = 0;

  abstract override getPoolUrl(): Diamonds | Items;

  init(what: SpeedUp): void {
    this.what = what;
    const com = this.com as ViewAt<Diamonds>;
    com.tm('按钮_立即完成').setClick(this, this.onComplete);
    countdown(this, { until: () => serverNow() + this.left, tick: this.updateTime });
  }

  protected get left(): number {
    const { allTime = 0 } = this.what;
    return Math.max(0, allTime - this.passed);
  }

  private get passed(): number {
    const { passTime = 0 } = this.what;
    return typeof passTime === 'function' ? passTime() : passTime + Math.floor(serverNow() - this.opened);
  }

  protected request(useItem: boolean, refId?: number, count?: number): void {
    const { requestSpeedUpCallback: callback, requestSpeedUpCallbackCaller: caller } = this.what;
    Game.ModelMgr.ModelCommon.doCallback(callback, caller, useItem, refId, count);
  }

  private updateTime(): void {
    const com = this.com as ViewAt<Diamonds>;
    const { getConsumeCallback, getConsumeCallbackCaller, allTime = 0 } = this.what;
    this.price = Game.ModelMgr.ModelCommon.doCallback(getConsumeCallback, getConsumeCallbackCaller) ?? 0;
    const bar = com.tm('进度条_加速进度');
    bar.max = allTime;
    bar.value = allTime - this.left;
    com.tm('文本_剩余时间').text = TimeUtil.timeSec2HMSStr(this.left);
    com.tm('按钮_立即完成', '文本_需要数量').text = this.price;
    if (this.price <= 0) void this.closePanel();
  }

  private onComplete(): void {
    if (Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(this.price, RefGame.keyDiamond, true)) this.request(false);
  }
}
