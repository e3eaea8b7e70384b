/*
 * Opens the soldier store in one of four ways, by key: the plain store, its edit mode, a merge and
 * the settings. Each goes through the awaited controller, and the edit mode builds on the plain
 * store.
 */
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';
import type { PanelSoldierStore } from './PanelSoldierStore';

const controller = () => Game.CtrlMgr.getCtrlSoldierStore();

async function showStore(): Promise<PanelSoldierStore> {
  await (await controller())?.showPanelSoldierStore(Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuildingSoldierStore()!);
  // Read back as the running panel, so the show above must have been awaited.
  return FW.GamePanelMgr.getRunningGamePanel() as PanelSoldierStore;
}

export const screens: Screens = {
  store: showStore,
  sorting: async () => (await showStore()).edit(true),
  merging: async () => {
    const soldier = Game.ModelMgr.ModelSoldier.getCanBattleTlCmdSoldier()[0]!;
    const plan = Game.ModelMgr.ModelSoldier.getRefIdCanHecheng(soldier.refId)!;
    await (await controller())?.showPanelSoldierStoreHeCheng({ ...plan, soldType: 1 });
  },
  setting: async () => (await controller())?.showPanelSoldierStoreSetting(),
};
