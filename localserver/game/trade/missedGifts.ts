import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { sumOf } from '../../../src/script/ref/sumOf';
import { today } from '../daily';
import { sendGoods } from '../people/mails';
import { keyed } from '../requests';
import type { Store } from '../Store';
import { paidTasks } from '../tasks/dailyTasks';
import { monthCards, weekCard } from './cards';
import { thanks } from './presents';
import { ownCard } from './weekCards';

/** What somebody has paid for that brings something each day. */
export interface DailyGift {
  readonly giftOn: (day: number) => GoodsList;
  /** Days of the server: when he has fetched it last, and the last one on which it comes. */
  readonly taken: number;
  readonly last: number;
}

/** The day up to which nothing is missing. */
const settled = (store: Store): { day: number } => store.note('missed gifts', () => ({ day: today() - 1 }));

/**
 * What a player has paid for and hasn't fetched on its day comes by mail: when a new day begins for him, and before anything that
 * he pays for or fetches in its first second.
 */
export function sendMissedGifts(store: Store): void {
  const own = settled(store);
  const yesterday = today() - 1;
  if (own.day >= yesterday) return;
  const cards = [...monthCards(store), weekCard(store), ownCard(store)].flatMap(({ giftOn, last, taken }) => {
    const first = Math.max(own.day, taken) + 1;
    const days = Math.max(0, Math.min(yesterday, last) - first + 1);
    return Array.from({ length: days }, (_, i) => giftOn(first + i)).flat();
  });
  own.day = yesterday;
  const goods = sumOf([...cards, ...paidTasks(store), ...thanks.takeMissed(store)]);
  if (goods.length) sendGoods(store, goods, keyed('mail_missed'));
}
