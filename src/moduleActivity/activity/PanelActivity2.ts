import { FW } from '../../framework/FW';
import { PanelActivityBase } from '../../script/controller/ActivityCommon/PanelActivityBase';
import { countOf } from '../../script/controller/ActivityCommon/hubButtons';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { hubs } from './hubs';

/** So many buttons are seen at first. */
const IN_VIEW = 5;

/** Activities that last for a time. */
export class PanelActivity2 extends PanelActivityBase {
  static override readonly __cname: string = 'PanelActivity2';

  override defaultTitle = FW.G_W('限时活动');
  protected override readonly entries = hubs.limited;
  protected override readonly badges = RedDotType.RDActivityAll2;

  /** Where something waits for the player. */
  protected override firstChoice(): string | undefined {
    return this.buttons.slice(0, IN_VIEW).find((button) => countOf(button) > 0)?.className;
  }
}
