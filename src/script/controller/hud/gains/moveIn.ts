import { Game } from '../../../Game';
import { enumCreateBuildType } from '../../mainCity/system/createBuilding/enumCreateBuildType';

/** Has the soldier of an item take a place in the city, which places one at a time. Other goods have none. */
export async function moveIn(itemId: number): Promise<void> {
  const item = Game.RefMgr.RefItemSoldier.getData(itemId, false);
  const [soldier] = item?.effect ?? [];
  if (!soldier) return;
  const { soldierItem } = enumCreateBuildType;
  await Game.CtrlMgr.CtrlMainCity.mainCity?.creation.showCreateBuildingMenu(soldier.refId, soldier.number, soldierItem, itemId);
}
