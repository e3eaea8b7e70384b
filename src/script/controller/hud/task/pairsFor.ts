import { Game } from '../../../Game';
import type { TaskCondition } from '../../../ref/rows/tasks';
import { MERGE_BUILDINGS, MERGE_SOLDIERS } from '../../guide/sections';

interface Kind {
  readonly refId: number;
  readonly level?: number;
}

/** Kinds of which two may merge for a task, the best first. Some tasks name a type; then only the best two bring it on. */
export function pairsFor(item: TaskCondition | undefined): readonly Kind[] {
  const { guildId } = (item && Game.RefMgr.RefCondition.getData(item.type, false)?.gotoGuildParam) ?? {};
  const groups = Game.CtrlMgr.CtrlMainCity.mainCity?.groups;
  const isSoldier = guildId === MERGE_SOLDIERS;
  if (!item || !groups || !(isSoldier || guildId === MERGE_BUILDINGS)) return [];
  const { subType } = item;
  if (!subType) return anyKinds(isSoldier);
  if (isSoldier) {
    const refId = groups.getCanComposeSoliderRefIdByType(subType);
    return refId ? [{ refId }] : [];
  }
  const pair = groups.getCanComposeBuilding(Game.RefMgr.RefBaseBuildingType.getData(subType)?.key);
  return pair ? [pair] : [];
}

/** All in the city that technology lets merge. */
function anyKinds(isSoldier: boolean): Kind[] {
  const { ModelBaseBuilding } = Game.ModelMgr;
  const rows = ModelBaseBuilding.getTlCmdBaseBuilding().filter(
    ({ level, refId }) =>
      Game.RefMgr.RefGoods.isBuildSoldier(refId) === isSoldier && ModelBaseBuilding.isCanComposeBuildTech(refId, level),
  );
  return [...new Map(rows.map((row) => [`${row.refId} ${row.level}`, row])).values()].sort((a, b) => b.level - a.level);
}
