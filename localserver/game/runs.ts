import type { CmdActivityTime } from '../../src/netProto/messages';
import { DAY, midnight } from './calendar';

/** Whether something is there on a day, in UTC fields of the servers' time. */
export type Days = (date: Date) => boolean;

const WEEK = 7;

/**
 * When something is on that comes with some days of the year, around one of them. It begins anew each week from its first day
 * on, and its last week is longer rather than that a short one follows.
 */
export function runAround(day: number, isOn: Days): CmdActivityTime | undefined {
  const isThere = (each: number): boolean => isOn(new Date(each * DAY * 1000));
  if (!isThere(day)) return undefined;
  let [first, end] = [day, day + 1];
  while (isThere(first - 1)) first--;
  while (isThere(end)) end++;
  const weeks = Math.max(1, Math.floor((end - first) / WEEK));
  const week = Math.min(Math.floor((day - first) / WEEK), weeks - 1);
  const start = first + week * WEEK;
  return { startTime: midnight(start), endTime: midnight(week === weeks - 1 ? end : start + WEEK) };
}
