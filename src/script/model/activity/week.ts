import { DAY, midnight, serverNow, weekday } from '../../utils/serverCalendar';

const WEEK = 7;

/**
 * When days that follow each other begin and end, in seconds of the server: the run that lasts, or else the next one. Days
 * count from 1, Monday, to 7, and may lead over the end of the week, as 6, 7, 1 do.
 */
export function runOf(days: readonly number[]): { readonly start: number; readonly end: number } {
  const first = days[0]!;
  const last = days.at(-1)! + (days.at(-1)! < first ? WEEK : 0);
  // The second at which a run ends still belongs to it
  const now = serverNow() - 1;
  const today = weekday(now);
  const place = today + WEEK <= last ? today + WEEK : today;
  const start = midnight(now) + (first - place + (place > last ? WEEK : 0)) * DAY;
  return { start, end: start + (last - first + 1) * DAY - 1 };
}
