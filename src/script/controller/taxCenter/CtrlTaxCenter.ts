import { only } from '../../../framework/base/only';
import { FW } from '../../../framework/FW';
import { CtrlImpl } from '../CtrlImpl';
import { PanelTaxCenter } from './PanelTaxCenter';
import { PanelTaxCenterHouseInfo } from './PanelTaxCenterHouseInfo';
import { PanelTaxCenterQuickCollection } from './PanelTaxCenterQuickCollection';
import { PanelTaxCenterTip } from './PanelTaxCenterTip';
import type { Confirmation } from './PanelTaxCenterTip';

/** Gold from the player's dwellings: what the harvester holds, and taxes ahead of time. */
export class CtrlTaxCenter extends CtrlImpl {
  static override readonly __cname: string = 'CtrlTaxCenter';

  static get instance(): CtrlTaxCenter {
    return only(CtrlTaxCenter);
  }

  async showPanelTaxCenter(): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelTaxCenter);
  }

  async showPanelTaxCenterHouseInfo(): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelTaxCenterHouseInfo);
  }

  async showPanelTaxCenterQuickCollection(): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelTaxCenterQuickCollection);
  }

  async showPanelTaxCenterTip(confirmation: Confirmation): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelTaxCenterTip, confirmation);
  }
}
