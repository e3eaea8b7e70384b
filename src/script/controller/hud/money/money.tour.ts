/*
 * Maps names of screens to the calls that open the money panels without arguments.
 */
import { Game } from '../../../Game';
import type { Screens } from '../../../screens';

export const screens: Screens = {
  gold: () => Game.CtrlMgr.CtrlUI.showPanelGetGolds(),
  freeDiamonds: () => Game.CtrlMgr.CtrlUI.showPanelFreediamond(),
  diamonds: () => Game.CtrlMgr.CtrlUI.showPanelGetDiamond(),
};
