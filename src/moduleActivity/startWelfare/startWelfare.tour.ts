import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

export const screens: Screens = {
  page: async () => (await Game.CtrlMgr.getCtrlActivity())?.showActivityPanel('TabStartWelfareNew'),
};
