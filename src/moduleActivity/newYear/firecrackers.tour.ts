import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

export const screens: Screens = {
  exchange: async () => (await Game.CtrlMgr.getCtrlActivity())?.showActivityPanel('TabNewYerLimit'),
};
