/*
 * Brings up the city, the world, the clouds and the profile by name; `mapAlone` hides the world's
 * UI only after loading has shown it.
 */
import { Game } from '../../Game';
import { later } from '../../later';
import type { Screens } from '../../screens';

export const screens: Screens = {
  city: () => Game.CtrlMgr.CtrlUI.setMainCityUI(),
  world: () => later.world.checkLoadScene(),
  async mapAlone() {
    await later.world.checkLoadScene();
    Game.CtrlMgr.CtrlUI.hideWorldUI();
  },
  clouds: () => Game.CtrlMgr.CtrlUI.showChangeLoadingAni(),
  profile: () => later.player.showPanelPlayer(),
};
