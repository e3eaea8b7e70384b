import { Game } from '../../../../script/Game';
import type { Screens } from '../../../../script/screens';

export const screens: Screens = {
  async follow() {
    await Game.CtrlMgr.CtrlUI.goToWorld();
    Game.CtrlMgr.CtrlWorld!.setFollowMarchId(Game.ModelMgr.ModelMarch.getMyCmdMarch()!.values[0]!.id);
  },
};
