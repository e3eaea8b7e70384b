import { FW } from '../../../framework/FW';
import { Game } from '../../../script/Game';
import { serverNow } from '../../../script/utils/serverCalendar';
import type { Tapped } from '../tapped';
import { FestivalCard } from './FestivalCard';

interface TappedEnvoy extends Tapped {
  /** When he leaves, in seconds of the server. */
  readonly refreshTime: number;
}

/** Somebody who asks questions for lanterns, as long as he stays. */
export class PanelWorldLanternInfo extends FestivalCard {
  static override readonly __cname: string = 'PanelWorldLanternInfo';

  /** Seconds of the server; 0 when he has gone. */
  private end = 0;

  getPoolUrl() {
    return 'ui://world/组件_世界_元宵弹窗' as const;
  }

  override init(tapped: TappedEnvoy): void {
    super.init(tapped);
    const { ModelLantern } = Game.ModelMgr;
    const left = -ModelLantern.getTimeActivityPlaying();
    const { body } = this;
    // Without the festival its hours aren't known
    const end = left > 0 ? serverNow() + left : tapped.refreshTime;
    this.end = end > serverNow() ? end : 0;
    body.tmc('倒计时').isOn = !!this.end;
    body.tm('文本_名字').text = this.point.name || this._name;
    body.tm('组件_通用_物品').updateByRefId(ModelLantern.getItemRefId());
    this.setBtnClick('按钮_前往', this.visit);
    this.countTo(this.end || undefined);
    this.showContent();
  }

  private visit(): void {
    const endTip = FW.G_W('答题使节已经消失');
    if (this.end > serverNow()) return this.doAttack({ isTimeCountDown: true, endTime: this.end, endTip });
    Game.showTip(endTip);
    void this.closePanel();
  }
}
