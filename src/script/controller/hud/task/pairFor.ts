/*
 * Finds one kind that the player can merge for a task condition. The parameter of the condition's
 * row tells whether soldiers or buildings are meant; anything else, or a city that isn't there
 * yet, gives undefined.
 */
import { Game } from '../../../Game';
import type { TaskCondition } from '../../../ref/rows/tasks';
import { MERGE_BUILDINGS, MERGE_SOLDIERS } from '../../guide/sections';

/** Those of a kind that the player can merge for a task. */
export function pairFor(item: TaskCondition | undefined): { readonly refId: number; readonly level?: number } | undefined {
  const { guildId } = (item && Game.RefMgr.RefCondition.getData(item.type, false)?.gotoGuildParam) ?? {};
  const groups = Game.CtrlMgr.CtrlMainCity.mainCity?.groups;
  if (!item || !groups) return undefined;
  if (guildId === MERGE_SOLDIERS) {
    // Without a type all soldier types are tried in table order, and the first with a pair wins.
    const types = item.subType ? [item.subType] : Game.RefMgr.RefSoldierType.getTlRef().map(({ data }) => data.id);
    const refId = types.map((type) => groups.getCanComposeSoliderRefIdByType(type)).find(Boolean);
    return refId ? { refId } : undefined;
  }
  if (guildId !== MERGE_BUILDINGS) return undefined;
  return groups.getCanComposeBuilding(item.subType ? Game.RefMgr.RefBaseBuildingType.getData(item.subType)?.key : undefined);
}
