/*
 * Opens the two repair panels for the tour; the second takes its id from the model, so the player
 * must already own a repair works.
 */
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

export const screens: Screens = {
  works: async () => (await Game.CtrlMgr.getCtrlRepairFactory())?.showPanelRepairFactory(),
  extension: async () => {
    const { id } = Game.ModelMgr.ModelBaseBuilding.getMaintenanceFactoryCmdBaseBuilding()!;
    await (await Game.CtrlMgr.getCtrlRepairFactory())?.showPanelRepairFactorySpaceAdd({ id, num: 0 });
  },
};
