import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { later } from '../../script/later';
import type { ViewBuildWorldItem } from '../../script/view/faces/ViewBuildWorldItem';

interface Place {
  readonly x: number;
  readonly y: number;
}

/** Whoever looks at a place leaves all panels. */
export async function goTo({ x, y }: Place): Promise<void> {
  later.guide.waitForFort(true);
  try {
    const world = await Game.CtrlMgr.getCtrlWorld();
    await FW.GamePanelMgr.removeAllGamePanel();
    await world?.checkLoadScene(x, y);
  } finally {
    later.guide.waitForFort(false);
  }
}

/** Something that stands on the map, on a panel. */
export function showBuilding(building: ViewBuildWorldItem, worldType: number): void {
  building.updateByRefId(worldType);
  building.updateScale(worldType);
}
