import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

export const screens: Screens = {
  tree: async () => (await Game.CtrlMgr.getCtrlMoneyTree())?.showPanelMoneyTreeNotGoto(),
};
