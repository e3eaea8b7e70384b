import type { CmdSoldier } from '../../../netProto/messages';

/** A soldier, or one that a merge will make. */
export type Unit = Pick<CmdSoldier, 'refId' | 'level'>;

/** What merging all soldiers of a kind takes and gives, the highest levels first. */
export interface MergePlan {
  readonly tlData1: readonly CmdSoldier[];
  readonly tlData2: readonly Unit[];
}

/** Whether two soldiers below the highest level are equal. */
export function canMerge(soldiers: readonly Unit[], maxLevel: number): boolean {
  const levels = soldiers.map(({ level }) => level).filter((level) => level < maxLevel);
  return new Set(levels).size < levels.length;
}

/** Merges all pairs of equal soldiers, then those that come of it, up to the highest level. */
export function planMerge(soldiers: readonly CmdSoldier[], maxLevel: number): MergePlan | undefined {
  if (!canMerge(soldiers, maxLevel)) return undefined;
  const levels = soldiers.map(({ level }) => level);
  const taken = new Set<Unit>();
  const made: Unit[] = [];
  for (let level = Math.min(...levels); level < maxLevel; level++) {
    const equal = [...soldiers, ...made].filter((unit) => unit.level === level);
    // Of an odd number the first stays
    const merging = equal.slice(equal.length % 2);
    for (const unit of merging) taken.add(unit);
    for (let i = 0; i < merging.length; i += 2) made.push({ refId: merging[0]!.refId + 1, level: level + 1 });
  }
  return {
    tlData1: soldiers.filter((soldier) => taken.has(soldier)).sort(byLevel),
    tlData2: made.filter((unit) => !taken.has(unit)).sort(byLevel),
  };
}

const byLevel = (a: Unit, b: Unit): number => b.level - a.level;
