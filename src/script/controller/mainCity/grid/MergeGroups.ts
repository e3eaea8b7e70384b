import { Game } from '../../../Game';
import type { Id } from '../../../model/city/rows';
import type { MainCity } from '../MainCity';

/** Where neighbours touch a building, in sizes of it. */
const SIDES = [
  [-1, 0],
  [0, -1],
  [1, 0],
  [0, 1],
] as const;

/** Which things can become one. */
export class MergeGroups {
  constructor(protected readonly city: MainCity) {}

  /**
   * Begins with the first id, and never has the partner: equal ones that touch each other, or, once players may merge quickly, all
   * of the city.
   */
  getTlComposeBuilding(start: number, partner: number, refId: number, neighboursFirst = false): number[] {
    if (!Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('quick_compose_high')) return this.joined(start, partner, refId);
    const partnerData = Game.ModelMgr.ModelBaseBuilding.getBuildData(partner, refId);
    if (!partnerData) return [];
    const others = this.equals(refId, partnerData.level).filter((id) => id !== start && id !== partner);
    const first = neighboursFirst ? this.joined(start, partner, refId) : [start];
    return [...new Set([...first, ...others])];
  }

  /** All of the city that can merge. */
  private equals(refId: number, level: number): number[] {
    const { ModelBaseBuilding } = Game.ModelMgr;
    return ModelBaseBuilding.getTlCmdBaseBuilding()
      .filter((row) => row.refId === refId && row.level === level && !ModelBaseBuilding.isInCarportByCmd(row))
      .filter(({ id }) => ModelBaseBuilding.isCanComposeBuilding(refId, id))
      .map(({ id }) => Number(id));
  }

  /** Those that touch the first one, or each other. */
  private joined(start: number, partner: number, refId: number): number[] {
    const found = [start];
    const open = [start];
    for (let id = open.pop(); id !== undefined; id = open.pop())
      for (const next of this.around(id, refId)) {
        if (next === partner || found.includes(next)) continue;
        found.push(next);
        open.push(next);
      }
    return found;
  }

  private around(id: number, refId: number): number[] {
    const { ModelBaseBuilding } = Game.ModelMgr;
    const data = ModelBaseBuilding.getBuildData(id, refId);
    if (!data) return [];
    const { gx, gy, level } = data;
    const { x: width, y: height } = this.city.mainCityHelp.getBuildingXYCount(refId);
    const isDecoration = Game.RefMgr.RefGoods.isBuildDecorate(refId);
    return SIDES.flatMap(([across, down]) => {
      const [x, y] = [gx + across * width, gy + down * height];
      const row = isDecoration
        ? ModelBaseBuilding.getCmdDecorateBuildingByGridPos(x, y)
        : ModelBaseBuilding.getCmdBaseBuildingByGridPos(x, y);
      const isEqual = row?.refId === refId && row.level === level;
      return isEqual && ModelBaseBuilding.isCanComposeBuilding(refId, row.id) ? [Number(row.id)] : [];
    });
  }

  /** The highest level of which two buildings can merge, and below a cap if there is one: then whatever technology allows. */
  getCanComposeBuildingLevelByKey(key: string, cap = Infinity): number | undefined {
    const { ModelBaseBuilding } = Game.ModelMgr;
    const pairs = pairsOf(
      ModelBaseBuilding.getTlCmdBaseBuildingByKey(key).filter(({ level }) => level < cap),
      ({ level }) => level,
    );
    const levels = pairs.filter(({ level, refId }) => cap < Infinity || ModelBaseBuilding.isCanComposeBuildTech(refId, level));
    return levels.length ? Math.max(...levels.map(({ level }) => level)) : undefined;
  }

  /** Two buildings of a kind, or else of any; the highest ones. */
  getCanComposeBuilding(wanted?: string): { readonly refId: number; readonly level: number } | undefined {
    const kinds = Game.RefMgr.RefBaseBuildingType.getTlRef().map(({ data }) => data);
    return kinds
      .filter(({ id, key }) => (wanted ? key === wanted : !Game.RefMgr.RefGoods.isBuildSoldier(id)))
      .map(({ id: refId, key }) => ({ refId, level: this.getCanComposeBuildingLevelByKey(key) ?? 0 }))
      .filter(({ level }) => level)
      .toSorted((a, b) => b.level - a.level)[0];
  }

  /** The same for soldiers of a type; answers their kind, the first one of those of a level. */
  getCanComposeSoliderRefIdByType(type: number, cap = Infinity): number | undefined {
    const { ModelBaseBuilding, ModelSoldier } = Game.ModelMgr;
    const levelOf = (refId: number): number => Game.RefMgr.RefSoldier.getData(refId)?.level ?? 0;
    const pairs = pairsOf(
      ModelSoldier.getCanBattleTlCmdSoldier().filter(
        ({ id, refId }) =>
          Game.RefMgr.RefSoldier.getData(refId)?.type === type && levelOf(refId) < cap && !ModelBaseBuilding.isInCarport(id),
      ),
      ({ refId }) => refId,
    );
    return pairs
      .filter(({ level, refId }) => cap < Infinity || ModelBaseBuilding.isCanComposeBuildTech(refId, level))
      .sort((a, b) => b.level - a.level || a.refId - b.refId)[0]?.refId;
  }
}

interface Unit {
  readonly id: Id;
  readonly refId: number;
  readonly level: number;
}

/** One of each group in which at least two can merge. */
function pairsOf<U extends Unit>(units: readonly U[], groupOf: (unit: U) => number): U[] {
  const ready = units.filter(({ id, refId }) => Game.ModelMgr.ModelBaseBuilding.isCanComposeBuilding(refId, id));
  const firsts = new Map<number, U>();
  const pairs = new Map<number, U>();
  for (const unit of ready) {
    const group = groupOf(unit);
    const first = firsts.get(group);
    if (first) pairs.set(group, first);
    else firsts.set(group, unit);
  }
  return [...pairs.values()];
}
