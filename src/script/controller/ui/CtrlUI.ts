import { FW } from '../../../framework/FW';
import { only } from '../../../framework/base/only';
import { CtrlImpl } from '../CtrlImpl';
import { PanelGetNewBuilding } from './PanelGetNewBuilding';
import { PanelGetNewSoldier } from './PanelGetNewSoldier';

/** What lies over city and world. */
export class CtrlUI extends CtrlImpl {
  static override readonly __cname: string = 'CtrlUI';

  static get instance(): CtrlUI {
    return only(CtrlUI);
  }

  // Present a level that is reached for the first time, as soon as the screen is free

  showPanelGetNewSoldier(refId: number): void {
    FW.GamePanelMgr.addGamePanelAwaitList(PanelGetNewSoldier, refId);
  }

  showPanelGetNewBuilding(refId: number, level: number): void {
    FW.GamePanelMgr.addGamePanelAwaitList(PanelGetNewBuilding, { refId, level });
  }
}
