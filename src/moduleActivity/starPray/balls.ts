import { FW } from '../../framework/FW';
import type { CmdActivityStarPrayInfoRspMsg, CmdActivityStarPrayRewardTimes } from '../../netProto/messages';
import type { GoodsList } from '../../script/ref/rows/goods';

/** What the server tells of a player's ball. Colour 0 is none. */
export type Ball = CmdActivityStarPrayInfoRspMsg;

/** What a ball of a colour, from 1, green, to 5, red, is worth with so many stars. */
export interface BallRow {
  readonly id: number;
  readonly color: number;
  readonly star: number;
  readonly firstReward: GoodsList;
  /** How often a player may have it; 0 without a limit. */
  readonly firstRewardTimes: number;
  readonly secondReward?: GoodsList;
  readonly secondRewardTimes: number;
}

/** In per mille for the stars, and in per cent for the colour. */
export interface BallChance {
  readonly id: number;
  readonly color: number;
  readonly star: number;
  readonly starWeight: number;
  readonly colorWeight: number;
}

const COLORS = ['1', '2', '3', '4', '5'] as const;
const NAMES = ['绿色', '蓝色', '紫色', '橙色', '红色'];

export const nameOf = (color: number): string => FW.G_W(NAMES[color - 1] ?? '');

/** Page of the ball's view. */
export const pageOf = (color = 0): '无' | (typeof COLORS)[number] => COLORS[color - 1] ?? '无';

export interface Limit {
  /** 0 without one. */
  readonly most: number;
  readonly left: number;
}

/** How often a player may still have either reward of a ball. */
export function limitOf(row: BallRow, isFirst: boolean, taken: readonly CmdActivityStarPrayRewardTimes[]): Limit {
  const key = isFirst ? 'firstRewardTimes' : 'secondRewardTimes';
  const had = taken.find(({ refId }) => refId === row.id)?.[key] ?? 0;
  return { most: row[key], left: Math.max(0, row[key] - had) };
}
