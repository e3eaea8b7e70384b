/*
 * Keeps the ways to the two harvester panels on one shared controller. The charging panel comes
 * here to open the sale of a level, and to open itself again after a video.
 */
import { only } from '../../../framework/base/only';
import { opens } from '../../../framework/gsm/opens';
import { CtrlImpl } from '../CtrlImpl';
import { PanelGetCoinsAuto } from './PanelGetCoinsAuto';
import { PanelGetCoinsAutoTimesRecharge } from './PanelGetCoinsAutoTimesRecharge';

/** Charges the harvester, and raises it to the next level. */
export class CtrlGetCoinsAuto extends CtrlImpl {
  static override readonly __cname: string = 'CtrlGetCoinsAuto';

  static get instance(): CtrlGetCoinsAuto {
    return only(CtrlGetCoinsAuto);
  }

  showPanelGetCoinsAuto = opens(PanelGetCoinsAuto);

  showPanelGetCoinsAutoTimesRecharge = opens(PanelGetCoinsAutoTimesRecharge);
}
