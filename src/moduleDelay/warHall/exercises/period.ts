import { DAY, midnight, serverNow, weekday } from '../../../script/utils/serverCalendar';

interface Period {
  readonly isOpen: boolean;
  /** When that changes, in seconds of the server; 0 for never. */
  readonly until: number;
}

/** `days` of the week on which an exercise is open, one after the other: from 1, Monday, to 7. */
export function periodAt(days: readonly number[], now = serverNow()): Period {
  const today = weekday(now);
  const isOpen = days.includes(today);
  const [turn] = isOpen ? days.slice(-1) : days;
  if (!turn) return { isOpen, until: 0 };
  const wait = (turn - today + 7) % 7;
  return { isOpen, until: midnight(now) + (isOpen ? wait + 1 : wait) * DAY };
}
