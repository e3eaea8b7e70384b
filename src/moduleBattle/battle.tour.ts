import { Game } from '../script/Game';
import type { Screens } from '../script/screens';

export const screens: Screens = {
  async field() {
    // It comes back after the fight
    await Game.CtrlMgr.CtrlUI.setMainCityUI();
    await (await Game.CtrlMgr.getCtrlBattle())?.playTestBattle('3');
  },
};
