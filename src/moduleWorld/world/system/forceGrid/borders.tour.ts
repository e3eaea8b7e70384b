import { Game } from '../../../../script/Game';
import type { Screens } from '../../../../script/screens';

/** Where the lands of three leagues meet, near the village of the neighbours. */
const [X, Y] = [177, 546];

async function look(scale: number): Promise<void> {
  await Game.CtrlMgr.CtrlUI.goToWorld(X, Y);
  Game.CtrlMgr.CtrlUI.hideWorldUI();
  Game.CtrlMgr.CtrlWorld!.world!.setNodeScaleAni(scale, { isChangeScene: true });
}

export const screens: Screens = {
  near: () => look(1.6),
  far: () => look(1),
};
