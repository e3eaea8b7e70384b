import { Game } from '../../Game';
import type { Screens } from '../../screens';

export const screens: Screens = {
  city: () => Game.CtrlMgr.CtrlMainCity.loadSceneMainCity(),
};
