import { FW } from '../../../../framework/FW';
import { NetSocket } from '../../../../framework/net/NetSocket';
import { Game } from '../../../../script/Game';
import type { Screens } from '../../../../script/screens';

/** Shows what stands at a place of `RefWorldTypePoint`, while the first town shoots at the capital. */
async function watch(place: number): Promise<void> {
  const [x, y] = Game.RefMgr.RefWorldTypePoint.getData(place)!.point;
  await Game.CtrlMgr.CtrlUI.goToWorld(x, y);
  await FW.Task.delay(1000);
  const tlCmdCapitalDamage = [1, 2, 3].map((type) => ({ type, number: 160 * type }));
  NetSocket.msgEventProxy.dispatchEvent('CmdCapitalBeAttackBroMsg', { worldType: 1001, tlCmdCapitalDamage }, 'game');
  await FW.Task.delay(500);
}

export const screens: Screens = {
  siegeCapital: () => watch(5),
  siegeTown: () => watch(1),
};
