import { Game } from '../../Game';

/** Leads to the player's city on the map, and looks for a kind of thing there. The page that leads there closes on the way. */
export async function searchOnMap(kind: string): Promise<void> {
  const world = await Game.CtrlMgr.getCtrlWorld();
  const { x, y } = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
  world?.doGoWorldScene(x, y, () => Game.CtrlMgr.CtrlExplorer.showPanelExplorer(Game.RefMgr.RefWorldTypeKey.getData(kind)?.id));
}
