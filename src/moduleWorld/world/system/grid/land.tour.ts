import { FW } from '../../../../framework/FW';
import { Game } from '../../../../script/Game';
import type { Screens } from '../../../../script/screens';
import type { World } from '../../World';
import type { WorldRunningType } from '../../WorldRunningType';

/** The enumeration lies in a bundle that isn't there yet when this is loaded. */
const SELECTED = 1 satisfies WorldRunningType.selectClick;
const FORT = 701;
/** Free land near the capital. */
const [X, Y] = [160, 316];

async function visit(): Promise<World> {
  await Game.CtrlMgr.CtrlUI.goToWorld(X, Y);
  // The map follows its camera in the next frame
  await FW.Task.delayFrame(2);
  return Game.CtrlMgr.CtrlWorld!.world!;
}

export const screens: Screens = {
  moveCity: async () => {
    const world = await visit();
    const { width, height } = world.stageCom!;
    world.selectEntityId = world.grid?.checkSelectEntity(width / 2, height / 2);
    world.runningType = SELECTED;
  },
  fort: async () => (await visit()).ctreateWroldBuild(X, Y, FORT, { id: 1 }),
};
