import { FW } from '../../framework/FW';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import { Game } from '../../script/Game';
import { isSpringPartOpen, springPart } from '../../script/model/activity/springParts';

/** Base of pages that are open in some days of the festival only. */
export abstract class TabSpringPart extends TabActivityBase {
  static override readonly __cname: string = 'TabSpringPart';

  override checkIsOpen(): boolean {
    return isSpringPartOpen(this.button.btnKey);
  }

  /** Tells the player if it is over. */
  protected isStillOpen(): boolean {
    const isOpen = this.checkIsOpen();
    if (!isOpen) Game.showTip(FW.G_W('活动已结束'));
    return isOpen;
  }

  /** To the last second of its last day. */
  protected override showPeriod(): void {
    const part = springPart(this.button.btnKey);
    super.showPeriod(part && { ...part, endTime: part.endTime - 1 });
  }
}
