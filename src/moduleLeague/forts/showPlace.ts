import { Game } from '../../script/Game';
import type { ViewBuildWorldItem } from '../../script/view/faces/ViewBuildWorldItem';

/** Whoever looks at a place on the map leaves all panels. */
export async function goTo({ x, y }: { readonly x: number; readonly y: number }): Promise<void> {
  (await Game.CtrlMgr.getCtrlWorld())?.doGoWorldScene(x, y);
}

/** Something that stands on the map, on a panel. */
export function showBuilding(building: ViewBuildWorldItem, worldType: number): void {
  building.updateByRefId(worldType);
  building.updateScale(worldType);
}
