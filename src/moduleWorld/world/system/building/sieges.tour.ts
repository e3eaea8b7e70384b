import { FW } from '../../../../framework/FW';
import { NetSocket } from '../../../../framework/net/NetSocket';
import { Game } from '../../../../script/Game';
import type { Screens } from '../../../../script/screens';

/** Milliseconds between two shots: one is always in sight. */
const PAUSE = 400;

/** The first town shoots at the capital. */
function shoot(): void {
  const tlCmdCapitalDamage = [1, 2, 3].map((type) => ({ type, number: 160 * type }));
  NetSocket.msgEventProxy.dispatchEvent('CmdCapitalBeAttackBroMsg', { worldType: 1001, tlCmdCapitalDamage }, 'game');
}

/** Shows what stands at a place of `RefWorldTypePoint`. */
async function watch(place: number): Promise<void> {
  const [x, y] = Game.RefMgr.RefWorldTypePoint.getData(place)!.point;
  await Game.CtrlMgr.CtrlUI.goToWorld(x, y);
  await FW.Task.delay(1000);
}

async function shootOn(): Promise<void> {
  while (!Game.onMainCity) {
    shoot();
    await FW.Task.delay(PAUSE);
  }
}

export const screens: Screens = {
  async siegeCapital() {
    await watch(5);
    shoot();
    await FW.Task.delay(500);
  },
  async siegeTown() {
    await watch(1);
    void shootOn();
  },
};
