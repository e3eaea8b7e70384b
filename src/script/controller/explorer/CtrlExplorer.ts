import { only } from '../../../framework/base/only';
import { opens } from '../../../framework/gsm/opens';
import { CtrlImpl } from '../CtrlImpl';
import { MONSTERS } from './kinds';
import { PanelCoordinateExplorer } from './PanelCoordinateExplorer';
import { PanelExplorer } from './PanelExplorer';
import type { ExplorerOptions } from './PanelExplorer';

/** Finds places on the map of the world. */
export class CtrlExplorer extends CtrlImpl {
  static override readonly __cname: string = 'CtrlExplorer';

  static get instance(): CtrlExplorer {
    return only(CtrlExplorer);
  }

  /** The kind for which the player looked last. */
  lastRefId = MONSTERS[0]!;

  /** Looks for a kind of thing on the map, or for what yields some goods or a property. */
  showPanelExplorer = opens(PanelExplorer, (refId?: number, data?: ExplorerOptions) => ({ refId, data }));

  /** Asks for a cell to go to. */
  showPanelCoordinateExplorer = opens(PanelCoordinateExplorer);
}
