import type { RaceReward } from '../../script/ref/rows/activities';

/** So many ranks stand one by one, with their players. */
const SINGLE = 5;

export interface Place {
  readonly first: number;
  readonly last: number;
  /** Has a player of its own. */
  readonly isSingle: boolean;
  readonly ref: RaceReward;
}

/** The first ranks one by one, then what is left of the ranges of the table. */
export function placesOf(rows: readonly RaceReward[]): Place[] {
  const single = Array.from({ length: SINGLE }, (_, i) => i + 1).flatMap((rank) => {
    const ref = rows.find(({ endIndex, startIndex }) => startIndex <= rank && rank <= endIndex);
    return ref ? [{ first: rank, last: rank, isSingle: true, ref }] : [];
  });
  const ranges = rows
    .filter(({ endIndex }) => endIndex > SINGLE)
    .map((ref) => ({ first: Math.max(ref.startIndex, SINGLE + 1), last: ref.endIndex, isSingle: false, ref }));
  return [...single, ...ranges];
}
