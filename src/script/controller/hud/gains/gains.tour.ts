import { Game } from '../../../Game';
import type { Screens } from '../../../screens';

const ui = (): typeof Game.CtrlMgr.CtrlUI => Game.CtrlMgr.CtrlUI;

export const screens: Screens = {
  newSoldier: () => ui().showPanelGetNewSoldier(200_008),
  newMachine: () => ui().showPanelGetNewSoldier(201_007),
  newBuilding: () => ui().showPanelGetNewBuilding(110_002, 12),
  newKind: () => ui().showPanelOpenNewBuilding(100_001),
  quickMerge: () => ui().showPanelNewQuickCompose(),
  muster: () => ui().showPanelNewQuickGather(),
  clearing: () => ui().showPanelNewRemove(),
  newCity: () => ui().showPanelGetNewOrnamet(1_030_004),
  exchange: () => ui().showPanelExChangeTips({ refId: 1_010_001, number: 1 }, { refId: 11, number: 100 }),
  lostBuilding: () => ui().showPanelNewBuilding({ refId: 100_001, level: 5, callback: () => undefined }),
};
