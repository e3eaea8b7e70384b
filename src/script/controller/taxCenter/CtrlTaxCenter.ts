import { only } from '../../../framework/base/only';
import { opens } from '../../../framework/gsm/opens';
import { CtrlImpl } from '../CtrlImpl';
import { PanelTaxCenter } from './PanelTaxCenter';
import { PanelTaxCenterHouseInfo } from './PanelTaxCenterHouseInfo';
import { PanelTaxCenterQuickCollection } from './PanelTaxCenterQuickCollection';
import { PanelTaxCenterTip } from './PanelTaxCenterTip';

/** Gold from the player's dwellings: what the harvester holds, and taxes ahead of time. */
export class CtrlTaxCenter extends CtrlImpl {
  static override readonly __cname: string = 'CtrlTaxCenter';

  static get instance(): CtrlTaxCenter {
    return only(CtrlTaxCenter);
  }

  /** The server has been asked for what the harvester holds. */
  isCollecting = false;

  showPanelTaxCenter = opens(PanelTaxCenter);

  showPanelTaxCenterHouseInfo = opens(PanelTaxCenterHouseInfo);

  showPanelTaxCenterQuickCollection = opens(PanelTaxCenterQuickCollection);

  showPanelTaxCenterTip = opens(PanelTaxCenterTip);
}
