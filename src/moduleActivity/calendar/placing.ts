import { DAY, midnight, weekday } from '../../script/utils/serverCalendar';

const WEEK = 7 * DAY;
const COLUMNS = 7;

/** In seconds. */
export interface Span {
  readonly start: number;
  readonly end: number;
}

/** What happens every week. */
interface Weekly {
  /** On which it begins, from 1, Monday, to 7. */
  readonly day: number;
  /** Seconds of that day before it begins. */
  readonly at?: number;
  /** Seconds that it lasts. */
  readonly length: number;
}

/** Where a bar lies: its first column, from 0, and over how many it reaches. */
export interface Place {
  readonly column: number;
  readonly days: number;
}

/** When today and the next days begin by the player's calendar, and last when the first one does that isn't shown any more. */
export function daysFrom(now: number): number[] {
  const date = new Date(now * 1000);
  // Not by their length: some have 23 or 25 hours
  return Array.from(
    { length: COLUMNS + 1 },
    (_, i) => new Date(date.getFullYear(), date.getMonth(), date.getDate() + i).getTime() / 1000,
  );
}

/** The one that isn't over at a time, or else the next one. */
export function nextOf({ at = 0, day, length }: Weekly, time: number): Span {
  const near = midnight(time) + (day - weekday(time)) * DAY + at;
  const start = near + (Math.floor((time - near - length) / WEEK) + 1) * WEEK;
  return { start, end: start + length };
}

/** The same for whole days that follow each other. What is open on all of them goes on from today. */
export function nextDays(day: number, count: number, time: number): Span {
  const length = Math.min(count * DAY, WEEK) - 1;
  return nextOf({ day: count < COLUMNS ? day : weekday(time), length }, time);
}

/** Nothing if it lies outside of the days. The second at which it ends belongs to no further day. */
export function placeOf({ end, start }: Span, days: readonly number[]): Place | undefined {
  const touched = days.slice(0, COLUMNS).flatMap((day, i) => (start < days[i + 1]! && day < end ? i : []));
  return touched.length ? { column: touched[0]!, days: touched.length } : undefined;
}
