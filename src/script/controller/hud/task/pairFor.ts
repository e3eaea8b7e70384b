import { Game } from '../../../Game';
import type { TaskCondition } from '../../../ref/rows/tasks';
import { MERGE_BUILDINGS, MERGE_SOLDIERS } from '../../guide/sections';

/** Those of a kind that the player can merge for a task. */
export function pairFor(item: TaskCondition | undefined): { readonly refId: number; readonly level?: number } | undefined {
  const { guildId, buildKey } = (item && Game.RefMgr.RefCondition.getData(item.type, false)?.gotoGuildParam) ?? {};
  const groups = Game.CtrlMgr.CtrlMainCity.mainCity?.groups;
  if (!item || !groups) return undefined;
  if (guildId === MERGE_SOLDIERS) {
    const types = item.subType ? [item.subType] : Game.RefMgr.RefSoldierType.getTlRef().map(({ data }) => data.id);
    const refId = types.map((type) => groups.getCanComposeSoliderRefIdByType(type)).find(Boolean);
    return refId ? { refId } : undefined;
  }
  const key = item.subType ? Game.RefMgr.RefBaseBuildingType.getData(item.subType)?.key : buildKey;
  const level = guildId === MERGE_BUILDINGS && key ? groups.getCanComposeBuildingLevelByKey(key) : undefined;
  const refId = key ? Game.ModelMgr.ModelBaseBuilding.getBaseBuildingRefIdByKey(key) : undefined;
  return level !== undefined && refId ? { refId, level } : undefined;
}
