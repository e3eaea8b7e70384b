import { Game } from '../../Game';
import { MONSTERS } from './kinds';

/** Leads to the player's city on the map, and looks for a world type there. The page that leads there closes on the way. */
export async function searchOnMap(kind = MONSTERS[0]): Promise<void> {
  const world = await Game.CtrlMgr.getCtrlWorld();
  const { x, y } = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
  world?.doGoWorldScene(x, y, () => Game.CtrlMgr.CtrlExplorer.showPanelExplorer(kind));
}
