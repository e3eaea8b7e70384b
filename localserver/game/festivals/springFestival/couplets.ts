/*
 * Lets players turn paper, ink and brushes into tokens and diamonds on certain days of the
 * festival. The day is worked out from the announced start, and both the reminder and the writing
 * itself depend on it. Drops look at the same price to find what a player lacks.
 */
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { now } from '../../../protocol';
import { DAY, midnight, dayOf } from '../../calendar';
import { DIAMOND, goods, held, pay, several } from '../../goods';
import { keyed, Refusal } from '../../requests';
import { activityOf } from '../../running';
import type { Store } from '../../Store';
import { BRUSH, INK, PAPER, SPRING, TOKEN } from './goods';

/** For one pair. */
export const needed = goods([PAPER, 2], [INK, 2], [BRUSH, 1]);
const brings = goods([TOKEN, 3], [DIAMOND, 10]);
/** Days of the festival, from 0, on which they are written. */
export const WRITING = { startTime: 3, endTime: 6 };

/** Today as the table counts: from 0, the first day. Nothing without the festival. */
function dayOfFestival(store: Store): number | undefined {
  const time = activityOf(store, SPRING)?.cmdActivityTime;
  // Counting starts at midnight of the first day, so a start at 15:00 still makes 01:00 of the
  // next day day 1.
  return time && now() < time.endTime ? Math.floor((now() - midnight(dayOf(time.startTime))) / DAY) : undefined;
}

function isWriting(store: Store): boolean {
  const day = dayOfFestival(store);
  return day !== undefined && WRITING.startTime <= day && day <= WRITING.endTime;
}

/**
 * The scarcest material decides: 5 paper, 4 ink and 1 brush allow 2, 2 and 1, so one pair.
 */
const setsOf = (store: Store): number => Math.min(...needed.map(({ number, refId }) => Math.floor(held(store, refId) / number)));

/**
 * Answers 1 or 0, not the number of pairs.
 */
export const waitingCouplets = (store: Store): number => Number(isWriting(store) && setsOf(store) > 0);

export function write(store: Store, count: number): GoodsList {
  if (!isWriting(store)) throw new Refusal(keyed('closed'));
  const content = several(brings, count);
  pay(store, several(needed, count));
  return content;
}

/** Monsters carry one of the materials by turns. */
export function dropped(store: Store): GoodsList {
  // Compares shares of the price, not plain numbers. With 4 paper, 2 ink and 1 brush the shares
  // are 2, 1 and 1; ink wins the tie, as sorting keeps the order of `needed`.
  const scarcest = needed.toSorted((a, b) => held(store, a.refId) / a.number - held(store, b.refId) / b.number)[0]!;
  return [{ refId: scarcest.refId, number: 1 }];
}
