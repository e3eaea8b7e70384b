/*
 * Takes the player to a creature on the world map. Both functions ask the server for its place
 * first and do nothing more if no answer comes.
 */
import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';

/** Shows the boss of the world, wherever he stands. */
export async function showBoss(): Promise<void> {
  // Goes on only when the check answers true, though its name reads the other way round.
  if (!Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('world', true)) return;
  const type = Game.RefMgr.RefWorldBossConfig.setting('worldBossType') ?? 0;
  const found = await Game.AppNetwork.send('CmdWorldPointSearchReqMsg', { type });
  if (!found) return;
  // Closed only once the place is known, so a failed search leaves the player's panels open.
  await FW.GamePanelMgr.removeAllGamePanel();
  const { minX, minY } = found.cmdWorldPoint;
  await Game.CtrlMgr.CtrlUI.goToWorld(minX, minY);
}

/** Milliseconds that the map takes to appear. */
const ARRIVAL = 800;

export async function showMagicDragon(): Promise<void> {
  const found = await Game.AppNetwork.send('CmdActivityMagicDragonWorldPointReqMsg', {});
  if (!found) return;
  const { x, y } = found.cmdWorldPosition;
  await Game.CtrlMgr.CtrlUI.goToWorld(x, y);
  // `Game.onWorld` is read again after the wait; if the map still isn't there, no panel opens.
  if (!Game.onWorld) await FW.Task.delay(ARRIVAL);
  const worldItem = Game.onWorld ? Game.ModelMgr.ModelWorldItem.getWorldItemByRange(x, y) : undefined;
  if (worldItem) await Game.CtrlMgr.CtrlWorld?.showPanelWorldMagicDragon({ worldItem });
}
