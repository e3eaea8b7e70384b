import { Game } from '../../Game';
import type { Screens } from '../../screens';

export const screens: Screens = {
  city: () => Game.CtrlMgr.CtrlUI.setMainCityUI(),
  world: () => Game.CtrlMgr.CtrlUI.goToWorld(),
  async mapAlone() {
    await Game.CtrlMgr.CtrlUI.goToWorld();
    Game.CtrlMgr.CtrlUI.hideWorldUI();
  },
  clouds: () => Game.CtrlMgr.CtrlUI.showChangeLoadingAni(),
  profile: () => Game.CtrlMgr.CtrlPlayer.showPanelPlayer(),
};
