import { frames } from '../blocks';
import type { Atlas, Package } from '../blocks';

/** The numbers of the pictures in which they do something. Craft hover where others stand. */
const STAND = [0, 0] as const;
const WALK = [1, 6] as const;
const ATTACK = [7, 11] as const;

const KINDS = [
  { kind: 'infantry', ids: 200_000, idle: STAND },
  { kind: 'machines', ids: 201_000, idle: STAND },
  { kind: 'air', ids: 202_000, idle: WALK },
] as const;
const LEVELS = Array.from({ length: 15 }, (_, i) => i + 1);

/** From both sides of a battle; those in the city look like the other one. */
function soldier(kind: string, level: number, action: string, only: readonly [number, number], interval: number): Package {
  const clip = (side: string) => frames(`soldier-${kind}-${level}` as Atlas, `${kind}_${level}_${side}_`, interval, only);
  return { [`ani_${action}_dir2`]: clip('other'), [`ani_${action}_dir6`]: clip('own') };
}

/** Each action is loaded when it is first seen: most soldiers only stand in the city. */
export const packages = Object.fromEntries(
  KINDS.flatMap(({ kind, ids, idle }) =>
    LEVELS.flatMap((level) => [
      [`soldier_${ids + level}_idle`, soldier(kind, level, 'idle', idle, 140)],
      [`soldier_${ids + level}_move`, soldier(kind, level, 'move', WALK, 90)],
      [`soldier_${ids + level}_attack`, soldier(kind, level, 'attack', ATTACK, 90)],
    ]),
  ),
);
