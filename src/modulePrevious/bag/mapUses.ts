import { FW } from '../../framework/FW';
import { clock } from '../../engine';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import type { Use } from './uses';

/** Marks a place that the player finds by himself. */
const TREASURE_MAP = 'item_cangbaotu';
/** Milliseconds until the map has what has come there. */
const ARRIVAL = 800;

/** Has something appear on the map, and brings the player there. */
export async function useOnMap({ key, refId }: Use): Promise<void> {
  const { ModelFunctionLimit, ModelPlayer } = Game.ModelMgr;
  if (!ModelFunctionLimit.isFunctionLimitByKey('world', true)) return;
  if (!ModelPlayer.checkPlayerHaveInWorld()) return Game.showTip(FW.G_W('请先进入世界'));
  const answer = await Game.AppNetwork.send('CmdItemProduceWorldPointReqMsg', { refId });
  if (!answer) return;
  const { x, y } = answer.cmdWorldPosition;
  const ctrl = await Game.CtrlMgr.getCtrlWorld();
  await ctrl?.checkLoadScene(x, y, (isThere) => {
    if (!isThere) return;
    ctrl.world?.cameraAtGridPos(x, y);
    if (key !== TREASURE_MAP) clock.once(ARRIVAL, ctrl, () => Game.dispatchEvent(EventCenterEventType.findWorldGxGy, x, y));
  });
  await FW.GamePanelMgr.removeAllGamePanel();
}
