/*
 * Opens by name the panels for a new soldier, a new building, gold and free diamonds, with fixed
 * ids.
 */
import { Game } from '../../Game';
import type { Screens } from '../../screens';

export const screens: Screens = {
  newSoldier: () => Game.CtrlMgr.CtrlUI.showPanelGetNewSoldier(200_008),
  newBuilding: () => Game.CtrlMgr.CtrlUI.showPanelGetNewBuilding(110_002, 12),
  gold: () => Game.CtrlMgr.CtrlUI.showPanelGetGolds(),
  freeDiamonds: () => Game.CtrlMgr.CtrlUI.showPanelFreediamond(),
};
