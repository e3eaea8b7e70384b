import { BEHEMOTH, BOSS, LEAGUE_FORT, MONSTER } from '../world/things';

/** Who fights for a monster instead of soldiers: the first ids of rows in `soldier`, which go on by level. */
export interface Band {
  /** By the types of those whom they replace. */
  readonly men: readonly [land: number, machines: number, air: number];
  /** Stands in for the strongest of them. His id is lower, so that he goes in front. */
  readonly chief?: number;
}

const [WOLF, BRUTE, WITCH, GOLEM, DRAGON] = [204_101, 204_201, 204_301, 204_401, 204_501];
const [CHIEF, GIANT, NIAN, GHOST, BRASS, MOSS, NIGHT, OLD_DRAGON] = [
  203_101, 203_201, 203_301, 203_401, 203_501, 203_601, 203_701, 203_801,
];

const wolves: Band = { men: [WOLF, GOLEM, DRAGON] };
const witches: Band = { men: [WITCH, GOLEM, DRAGON] };
export const brutes: Band = { men: [BRUTE, GOLEM, DRAGON] };
export const chiefs: Band = { ...brutes, chief: CHIEF };
export const dragons: Band = { men: [DRAGON, DRAGON, DRAGON] };

/** By types of things on the map. Elsewhere people fight. */
const bands: Readonly<Record<number, Band>> = {
  [MONSTER]: wolves,
  206: brutes,
  207: witches,
  208: dragons,
  [BEHEMOTH]: { ...brutes, chief: GIANT },
  1401: { ...wolves, chief: NIAN },
  1801: { ...brutes, chief: BRASS },
  1901: { men: [GOLEM, GOLEM, DRAGON], chief: MOSS },
  2401: { ...witches, chief: GHOST },
  [BOSS]: { ...dragons, chief: NIGHT },
  [LEAGUE_FORT]: { ...dragons, chief: OLD_DRAGON },
};

export const bandOf = (worldType: number): Band | undefined => bands[worldType];
