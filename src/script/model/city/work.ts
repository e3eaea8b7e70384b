/** In seconds of the server. */
export interface Period {
  readonly startTime: number;
  readonly endTime: number;
}

/** One of the places in which dwellings yield gold. Without a period it yields none until the server has given it one. */
export interface WorkPlace extends Partial<Period> {
  /** From 1. */
  readonly index: number;
  readonly baseBuildingId: number;
}

/** The period of a place as messages have it: 0 stands for none. */
export const periodOf = ({ startTime, endTime }: Partial<Period>): Period | undefined =>
  startTime !== undefined && endTime ? { startTime, endTime } : undefined;

/**
 * Gives dwellings their places, in this order. One that works already goes on with its period; one that takes the place of
 * another goes on with what is left of that one's.
 */
export function assignWork(
  ids: readonly number[],
  former: readonly WorkPlace[],
  now: number,
  ownPeriod: (id: number) => Period | undefined,
): WorkPlace[] {
  return ids.map((baseBuildingId, i) => {
    const index = i + 1;
    const place = { index, baseBuildingId };
    const own = former.find((each) => each.baseBuildingId === baseBuildingId);
    if (own) return { ...place, ...periodOf(own) };
    const taken = former.find((each) => each.index === index);
    if (!taken) return { ...place, ...ownPeriod(baseBuildingId) };
    return (taken.endTime ?? 0) > now ? { ...place, ...periodOf(taken) } : place;
  });
}

/** How many periods have passed by now: several while the app was hidden. */
function periodsOf({ startTime = 0, endTime = 0 }: Partial<Period>, now: number): number {
  const length = endTime - startTime;
  return length > 0 ? Math.max(0, Math.floor((now - startTime) / length)) : 0;
}

/** The same place, whose period of the same length begins at another time. */
export const beginningAt = <P extends WorkPlace>(place: P, startTime: number): P =>
  place.startTime === undefined || !place.endTime
    ? place
    : { ...place, startTime, endTime: startTime + place.endTime - place.startTime };

/**
 * What a harvester with some room has fetched by now, and what dwellings work on since. Asked often or only once, it comes to the
 * same. `goldOf` tells what a period yields: nothing in ruins.
 */
export function fetchGold<P extends WorkPlace>(
  places: readonly P[],
  goldOf: (place: P) => number | undefined,
  room: number,
  now: number,
): { readonly gold: number; readonly places: readonly P[] } {
  if (room <= 0) return { gold: 0, places };
  const goldAt = (time: number): number => places.reduce((sum, place) => sum + (goldOf(place) ?? 0) * periodsOf(place, time), 0);
  // In the second in which it is full it fetches for the last time
  let last = now;
  let before = goldAt(now) < room ? now : Math.min(...places.map(({ startTime }) => startTime ?? now));
  while (last - before > 1) {
    const middle = Math.floor((before + last) / 2);
    if (goldAt(middle) >= room) last = middle;
    else before = middle;
  }
  return {
    gold: Math.min(room, goldAt(last)),
    places: places.map((place) => {
      const periods = goldOf(place) === undefined ? 0 : periodsOf(place, last);
      const { startTime = 0, endTime = 0 } = place;
      return periods ? beginningAt(place, startTime + periods * (endTime - startTime)) : place;
    }),
  };
}

/** Nobody has fetched the gold of these until now: dwellings hold that of one period, and then stop. */
export const stopped = <P extends WorkPlace>(places: readonly P[], now: number): readonly P[] =>
  places.map((place) => {
    const { startTime = 0, endTime = 0 } = place;
    return endTime && endTime < now ? beginningAt(place, now - endTime + startTime) : place;
  });

/** Of all periods that have ended since, the last one; before that, the one that goes on. */
export function lastEnded({ startTime, endTime }: Period, now: number): Period {
  const passed = Math.max(0, periodsOf({ startTime, endTime }, now) - 1) * (endTime - startTime);
  return { startTime: startTime + passed, endTime: endTime + passed };
}

/** Gold of a finished period; the player's bonus is in thousandths. */
export const goldOfPeriod = (totalProduct: number, bonus: number): number =>
  totalProduct + Math.round((totalProduct * bonus) / 1000);
