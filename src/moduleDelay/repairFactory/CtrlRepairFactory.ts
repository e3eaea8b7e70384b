/*
 * Opens the two panels of the repair works. The main one is opened only if the model has a works
 * whose status is Perfect, and otherwise the player gets a tip. The panel that adds a place goes
 * through opens without that check.
 */
import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import { CmdBaseBuildingStatus } from '../../netProto/CmdInterface';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { Game } from '../../script/Game';
import { PanelRepairFactory } from './PanelRepairFactory';
import { PanelRepairFactorySpaceAdd } from './PanelRepairFactorySpaceAdd';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlRepairFactory: CtrlRepairFactory;
  }
}

/** The works where damaged soldiers recover. */
export class CtrlRepairFactory extends CtrlImpl {
  static override readonly __cname: string = 'CtrlRepairFactory';

  static get instance(): CtrlRepairFactory {
    return only(CtrlRepairFactory);
  }

  showPanelRepairFactorySpaceAdd = opens(PanelRepairFactorySpaceAdd);

  /** Selects a soldier if one is given. */
  async showPanelRepairFactory(soldierId?: number): Promise<void> {
    const factory = Game.ModelMgr.ModelBaseBuilding.getMaintenanceFactoryCmdBaseBuilding();
    // Without a factory the status is undefined, so a missing works and one in another status end
    // in the same tip.
    if (factory?.status === CmdBaseBuildingStatus.CmdBaseBuildingStatus_Perfect)
      await FW.GamePanelMgr.addGamePanel(PanelRepairFactory, soldierId);
    else Game.showTip(FW.G_W('没有修理工厂'));
  }
}
