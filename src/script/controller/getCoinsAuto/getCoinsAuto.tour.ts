/*
 * Maps two names to the calls that open the harvester's panel and its upgrade.
 */
import { Game } from '../../Game';
import type { Screens } from '../../screens';

export const screens: Screens = {
  harvester: () => Game.CtrlMgr.CtrlGetCoinsAuto.showPanelGetCoinsAuto(),
  upgrade: () => Game.CtrlMgr.CtrlGetCoinsAuto.showPanelGetCoinsAutoTimesRecharge(),
};
