import { now } from '../../protocol';
import { dayOf, weekdayOf } from '../calendar';
import { today } from '../daily';
import { keyed, Refusal } from '../requests';

/** From 1, Monday, to 7. After midnight there are two: whoever was in the game before still has the day of the game. */
export const weekdays = (): readonly number[] => [today(), dayOf(now())].map(weekdayOf);

/** Draws that are open on some days of the week are refused on all others. */
export function checkDay(days: readonly number[]): void {
  if (!weekdays().some((day) => days.includes(day))) throw new Refusal(keyed('closed'));
}
