import { only } from '../../../framework/base/only';
import { opens } from '../../../framework/gsm/opens';
import { CtrlImpl } from '../CtrlImpl';
import { PanelAppSwitch } from './PanelAppSwitch';

/** Lets testers change to another edition. */
export class CtrlAppSwitch extends CtrlImpl {
  static override readonly __cname: string = 'CtrlAppSwitch';

  static get instance(): CtrlAppSwitch {
    return only(CtrlAppSwitch);
  }

  showPanelAppSwitch = opens(PanelAppSwitch);
}
