import { only } from '../../../framework/base/only';
import { opens } from '../../../framework/gsm/opens';
import { CtrlImpl } from '../CtrlImpl';
import { PanelPlayerSelectFlag } from './PanelPlayerSelectFlag';

/** What players show of themselves. */
export class CtrlPlayerInfo extends CtrlImpl {
  static override readonly __cname: string = 'CtrlPlayerInfo';

  static get instance(): CtrlPlayerInfo {
    return only(CtrlPlayerInfo);
  }

  /** On the player's first way into the world it leads there, whether he has chosen one or not. */
  showPanelFlagSelect = opens(PanelPlayerSelectFlag, (isToWorld: boolean = false) => isToWorld);
}
