import { Game } from '../../script/Game';

/** How lists of the launch towers have them, by their types. */
const ORDER = [1004, 1002, 1003, 1001];

const placeOf = (worldType: number): number => (ORDER.includes(worldType) ? ORDER.indexOf(worldType) : ORDER.length);

export const inOrder = <T extends { readonly worldType: number }>(towers: readonly T[]): T[] =>
  towers.toSorted((a, b) => placeOf(a.worldType) - placeOf(b.worldType));

/** What a league has that never held one. */
export const NEVER_HELD = ORDER.map((worldType) => ({ worldType, time: 0 }));

export const nameOf = (worldType: number): string => Game.RefMgr.RefWorldType.getData(worldType, false)?.name ?? '';
