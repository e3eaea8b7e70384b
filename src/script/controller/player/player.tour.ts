import { Game } from '../../Game';
import type { Screens } from '../../screens';

export const screens: Screens = {
  levelUp: () => Game.CtrlMgr.CtrlPlayer.showPanelPlayerLevelUp(),
  birthZone: () => Game.CtrlMgr.CtrlPlayer.showPanelPlayerRegisterZone(),
  flag: () => Game.CtrlMgr.CtrlPlayerInfo.showPanelFlagSelect(),
};
