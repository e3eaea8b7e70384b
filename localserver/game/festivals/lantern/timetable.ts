import { now } from '../../../protocol';
import { dayOf, HOUR, midnight } from '../../calendar';

/** Hours of the day at which envoys come, and for how many they stay. */
export const HOURS = [0, 6, 12, 18];
export const STAY = 4;

/** When those who are there now leave, in seconds; 0 while none are. */
export function leavingTime(): number {
  const today = midnight(dayOf(now()));
  const come = today + HOURS.findLast((hour) => today + hour * HOUR <= now())! * HOUR;
  return come + STAY * HOUR > now() ? come + STAY * HOUR : 0;
}
