import { PanelDragonBoatTipBase } from './PanelDragonBoatTipBase';
import type { BoatEvent } from './PanelDragonBoatTipBase';

/** The boat has to show itself at a checkpoint. */
export class PanelDragonBoatSign extends PanelDragonBoatTipBase {
  static override readonly __cname: string = 'PanelDragonBoatSign';

  getPoolUrl() {
    return 'ui://worldDragonBoat/组件_龙舟_签到' as const;
  }

  override init(event: BoatEvent): void {
    super.init(event);
    this.com.tm('组件').tm('文本_号码').fill({ count: this.checkpoint });
    this.com.tm('组件').tm('按钮_事件').setClick(this, this.onTriggerEvent);
  }

  /** Every other event is one. */
  private get checkpoint(): number {
    return Math.ceil(this.event.eventIndex / 2);
  }

  protected onTriggerEvent(): void {
    void this.sendDragonEvent({ signIndex: this.checkpoint });
  }
}
