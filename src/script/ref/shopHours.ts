const HOUR = 3600;
const DAY = 24 * HOUR;
/** No opening of a day begins later. */
const LAST = 24;

/** Hours at which the shop that changes its offers opens. */
export interface ShopHours {
  readonly first: number;
  readonly interval: number;
  readonly length: number;
}

export interface Opening {
  readonly startTime: number;
  readonly endTime: number;
}

/** Its present or its next opening, in seconds. Those of a day may run on after `midnight`, with which today has begun. */
export function openingAt(now: number, midnight: number, { first, interval, length }: ShopHours): Opening {
  for (const day of [midnight - DAY, midnight, midnight + DAY])
    for (let hour = first; hour <= LAST; hour += interval > 0 ? interval : LAST + 1) {
      const startTime = day + hour * HOUR;
      const endTime = startTime + length * HOUR;
      if (endTime > now) return { startTime, endTime };
    }
  return { startTime: 0, endTime: 0 };
}
