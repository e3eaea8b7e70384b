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
export function periodsOf({ startTime = 0, endTime = 0 }: Partial<Period>, now: number): number {
  const length = endTime - startTime;
  return length > 0 ? Math.max(0, Math.floor((now - startTime) / length)) : 1;
}

/** Gold of a finished period; the player's bonus is in thousandths. */
export const goldOfPeriod = (totalProduct: number, bonus: number): number =>
  totalProduct + Math.round((totalProduct * bonus) / 1000);
