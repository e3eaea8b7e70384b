import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';
import type { CtrlWorld } from '../world/CtrlWorld';

/** Free land near the capital. */
const [X, Y] = [160, 316];

async function visit(): Promise<CtrlWorld> {
  await Game.CtrlMgr.CtrlUI.goToWorld(X, Y);
  return Game.CtrlMgr.CtrlWorld!;
}

export const screens: Screens = {
  move: async () => (await visit()).showPanelWorldMoveBase(X, Y),
  moveToLeague: async () => {
    (await visit()).showPanelWorldLeagueMoveTips();
    await FW.Task.waitUntil(() => !!FW.GamePanelMgr.getGamePanelByClassName('PanelWorldLeagueMoveTips'));
  },
  shield: async () => (await visit()).showPanelWorldBarrier2(),
};
