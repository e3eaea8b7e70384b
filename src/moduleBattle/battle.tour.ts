import { FW } from '../framework/FW';
import { Game } from '../script/Game';
import type { Screens } from '../script/screens';

/** Milliseconds in which the first blows fall. */
const FIRST_BLOWS = 2500;

export const screens: Screens = {
  async field() {
    // It comes back after the fight
    await Game.CtrlMgr.CtrlUI.setMainCityUI();
    await (await Game.CtrlMgr.getCtrlBattle())?.playTestBattle();
    await FW.Task.delay(FIRST_BLOWS);
  },
};
