/*
 * Gives access to the controller through `only`, and wraps the world item that a caller passes
 * into the params with which `PanelMajorCityJoin` opens.
 */
import { only } from '../../../../framework/base/only';
import { opens } from '../../../../framework/gsm/opens';
import { CtrlImpl } from '../../CtrlImpl';
import type { WorldItem } from '../WorldItem';
import { PanelMajorCityJoin } from './PanelMajorCityJoin';

/** Opens what belongs to strongholds. */
export class CtrlMajorCity extends CtrlImpl {
  static override readonly __cname: string = 'CtrlMajorCity';

  static get instance(): CtrlMajorCity {
    return only(CtrlMajorCity);
  }

  /** Who is stationed there. */
  showPanelMajorCityJoin = opens(PanelMajorCityJoin, (worldItem: WorldItem) => ({ worldItem }));
}
