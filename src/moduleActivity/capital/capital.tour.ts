import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

export const screens: Screens = {
  vote: async () => (await Game.CtrlMgr.getCtrlActivity())?.showPanelActivityOpenTime({ key: 'capital' }),
};
