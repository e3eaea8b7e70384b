import type { CmdBaseBuilding } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { sortBy } from '../../script/utils/sortBy';

/** Technologies of the buildings that train soldiers of a type. */
const BARRACKS: Readonly<Record<number, string>> = { 1: 'barracks_compose', 2: 'machineryFactory_compose', 3: 'airbase_compose' };

/**
 * Ids of soldiers in the city who had best go into the store: first those of the level that is trained now, then the levels above
 * it and those below. Of each level the most lonely ones go, since the others wait beside equals with whom they may merge.
 */
export function getTlCollectSoldierId(type: number, places: number): number[] {
  const { ModelBaseBuilding, ModelTech } = Game.ModelMgr;
  const key = BARRACKS[type]!;
  const trained = ModelTech.getTechByKey(key)?.level ?? Game.RefMgr.RefTechKey.getData(key)?.initLevel ?? 0;
  const standing = ModelBaseBuilding.getTlCmdBaseBuilding().filter(
    (row) => Game.RefMgr.RefSoldier.getData(row.refId, false)?.type === type && !ModelBaseBuilding.isInCarportByCmd(row),
  );
  // The newest first, but for low levels
  const order = new Map(standing.map((row, i) => [row, row.level < trained ? i : -i]));
  sortBy(standing, (row) => [Number(row.level < trained), Math.abs(row.level - trained), crowdAround(row), order.get(row)!]);
  return standing.slice(0, places).map(({ id }) => Number(id));
}

/** Equals count twice as much as other neighbours. */
function crowdAround({ cmdBaseBuildingLocation: { x, y }, level, refId }: CmdBaseBuilding): number {
  const { ModelBaseBuilding } = Game.ModelMgr;
  const [width, height] = Game.RefMgr.RefSoldier.getData(refId)!.range;
  const sides = [
    [x - width, y],
    [x + width, y],
    [x, y - height],
    [x, y + height],
  ] as const;
  const neighbours = sides
    .map(([gx, gy]) => ModelBaseBuilding.getCmdBaseBuildingByGridPos(gx, gy))
    .filter((row) => row !== undefined);
  return neighbours.reduce((sum, row) => sum + (row.refId === refId && row.level === level ? 1 : 0.5), 0);
}
