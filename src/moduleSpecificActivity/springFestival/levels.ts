import type { ActivityPack } from '../../script/controller/ActivityCommon/TabActivityPacks';
import type { GoodsList } from '../../script/ref/rows/goods';

/** What the points of the festival lead to, one after the other. */
export interface PointLevel {
  readonly id: number;
  readonly needCount: number;
  readonly rewards: GoodsList;
}

/** Sells some levels. */
export interface LevelPack extends ActivityPack {
  readonly levelUp: number;
}

/** Of the packs in the table. */
export const LEVELS = 2;

/** The level of so many points, which is never below the first, and the one that comes next and can be bought. */
export function standingOf(levels: readonly PointLevel[], points: number): { readonly current: number; readonly next?: number } {
  const next = levels.find(({ needCount }) => points < needCount)?.id;
  const current = levels.findLast(({ needCount }) => needCount <= points)?.id ?? levels[0]?.id ?? 0;
  return { current, ...(next !== undefined && { next }) };
}
