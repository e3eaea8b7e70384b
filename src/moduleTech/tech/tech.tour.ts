import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const techs = async () => (await Game.CtrlMgr.getCtrlTech())!;

/** Ready, one that needs another one first, and one that nothing is left of. */
const [DRILL, MECHANICS] = [300_001, 300_002];

export const screens: Screens = {
  centre: async () => (await techs()).showPanelTech(),
  goal: async () => (await techs()).showPanelTech(MECHANICS),
  levels: async () => (await techs()).showPanelTechCenterLevel(),
  study: async () => (await techs()).showPanelTechLevelUp(DRILL),
  first: async () => (await techs()).showPanelTechLevelUp(MECHANICS),
  blueprints: async () =>
    (await techs()).showPanelMaterialGetNewNotAwait({ id: 504_003, numHas: 0, numNeed: 900, techRefId: DRILL }),
};
