import { TimeUtil } from '../../../framework/utils/TimeUtil';
import { turn, write } from '../../../script/controller/common/rows/children';
import { countdown } from '../../../script/utils/countdown';
import { PanelWorldItemInfoBase } from '../PanelWorldItemInfoBase';
import type { Tapped } from '../tapped';

/** Base of the cards of those who come to the map with festivals. */
export abstract class FestivalCard<E extends object = object, A extends object = object> extends PanelWorldItemInfoBase<E, A> {
  static override readonly __cname: string = 'FestivalCard';

  override init(tapped: Tapped): void {
    // It may still tell of somebody else
    turn(this.body, '内容', '无');
    super.init(tapped);
    this.loadWorldItemIcon();
    write(this.body, '文本_名字', this._name);
  }

  protected showContent(): void {
    turn(this.body, '内容', '有');
    this.updateFloatWindow();
  }

  /** Until they leave, in seconds of the server. */
  protected countTo(until: number | undefined, text = '文本_倒计时'): void {
    write(this.body, text, TimeUtil.timeSec2HMSStr(0));
    countdown(this, { until: () => until, tick: (seconds) => write(this.body, text, TimeUtil.timeSec2HMSStr(seconds)) });
  }

  /** No level is noted with them among the favourites. */
  protected override getFavoritesLevel(): number {
    return -1;
  }
}
