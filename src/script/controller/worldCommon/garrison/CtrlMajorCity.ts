import { only } from '../../../../framework/base/only';
import { FW } from '../../../../framework/FW';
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
  async showPanelMajorCityJoin(worldItem: WorldItem): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelMajorCityJoin, { worldItem });
  }
}
