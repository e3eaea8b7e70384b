/*
 * Hands out a gift for each day that counts and chests for reaching a number of them, once for
 * logging in and once for buying. Both variants share the logic and the tables, but each has its
 * own book in the store. Taking something checks the book, changes it and returns the goods;
 * adding them to what the player owns is left to the caller.
 */
import { CmdPresentStatusEnum } from '../../../src/netProto/CmdInterface';
import type { CmdPresentSignInfoRspMsg } from '../../../src/netProto/messages';
import type { Present, PresentTotal } from '../../../src/script/ref/rows/activities';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { rowsOf } from '../../tables';
import { today } from '../daily';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';

const days = rowsOf<Present>('present');
const chests = rowsOf<PresentTotal>('presentTotal');

const { PresentStatus_complete: WAITS, PresentStatus_reward: TAKEN, PresentStatus_uncomplete: OPEN } = CmdPresentStatusEnum;

interface Kind {
  readonly name: string;
  readonly goodsOf: (day: Present) => GoodsList;
  readonly chestGoodsOf: (chest: PresentTotal) => GoodsList;
  /** The last day that counts. */
  readonly latest: (store: Store) => number;
}

interface Book {
  /** Days of this round whose gifts the player has taken. */
  count: number;
  /** The day of the last one. */
  last: number;
  round: number;
  chests: number[];
}

/** A gift for each day that counts, and chests for many of them. After the last day all begins anew. */
function presentsOf({ chestGoodsOf, goodsOf, latest, name }: Kind) {
  // The methods below change the returned object in place and rely on the note keeping it. Names
  // must differ, or two kinds would share one book.
  const bookOf = (store: Store): Book => store.note(`presents ${name}`, () => ({ count: 0, last: 0, round: 1, chests: [] }));

  // Works out the next gift without writing anything. If there were 30 days, a count of 29 would
  // give day 30 of the same round, and a count of 30 day 1 of the next round with no chests taken.
  const nextOf = (store: Store): Omit<CmdPresentSignInfoRspMsg, 'cmdPresentStatusEnum'> => {
    const { chests: tlTotalReward, count, round } = bookOf(store);
    return count < days.length
      ? { curDay: count + 1, tlTotalReward, period: round }
      : { curDay: 1, tlTotalReward: [], period: round + 1 };
  };

  const infoOf = (store: Store): CmdPresentSignInfoRspMsg => {
    const { chests: tlTotalReward, count, last, round } = bookOf(store);
    // Once today's gift is taken, count is already its day; nextOf would show the following one.
    if (last === today()) return { curDay: count, tlTotalReward, cmdPresentStatusEnum: TAKEN, period: round };
    return { ...nextOf(store), cmdPresentStatusEnum: latest(store) === today() ? WAITS : OPEN };
  };

  const waiting = (store: Store): PresentTotal[] => {
    const { chests: taken, count } = bookOf(store);
    return chests.filter(({ day, id }) => day <= count && !taken.includes(id));
  };

  function take(store: Store, last: number): GoodsList {
    const { curDay, period } = nextOf(store);
    const book = bookOf(store);
    // Chests that a round has left behind come with the first gift of the next
    const left = period > book.round ? waiting(store).flatMap(chestGoodsOf) : [];
    // Must come after the leftover chests are collected, because waiting reads the same book and
    // would no longer know which ones were taken.
    if (period > book.round) Object.assign(book, { round: period, chests: [] });
    // The day stored is the one the gift was earned on, not always today. A missed gift taken now
    // therefore doesn't block today's.
    Object.assign(book, { count: curDay, last });
    return [...goodsOf(days[curDay - 1]!), ...left];
  }

  return {
    bookOf,
    infoOf,

    takeToday(store: Store): GoodsList {
      if (infoOf(store).cmdPresentStatusEnum !== WAITS) throw new Refusal(keyed('limit_today'));
      return take(store, today());
    },

    /** What he hasn't fetched on its day. He has it now. */
    takeMissed(store: Store): GoodsList {
      const day = latest(store);
      // If the latest day is 10 and the last gift was for day 8, a call on day 11 gives one gift
      // and stores 10, so a second call gives an empty list. For logins the latest day is today,
      // so nothing is ever missed.
      return day < today() && bookOf(store).last < day ? take(store, day) : [];
    },

    takeChest(store: Store, id: number): GoodsList {
      const chest = waiting(store).find((each) => each.id === id);
      if (!chest) throw new Refusal(keyed('no_such'));
      bookOf(store).chests.push(id);
      return chestGoodsOf(chest);
    },

    countWaiting: (store: Store): number => Number(infoOf(store).cmdPresentStatusEnum === WAITS) + waiting(store).length,
  };
}

export const login = presentsOf({
  name: 'login',
  goodsOf: ({ signReward }) => signReward,
  chestGoodsOf: ({ signTotalReward }) => signTotalReward,
  latest: today,
});

/** When he has last bought something. */
const purchaseOf = (store: Store): { day: number } => store.note('last purchase', () => ({ day: 0 }));

export function thankForPurchase(store: Store): void {
  // Overwrites the previous day, so a gift still missed for that one has to be taken before this
  // call.
  purchaseOf(store).day = today();
}

export const thanks = presentsOf({
  name: 'thanks',
  goodsOf: ({ rechargeReward }) => rechargeReward,
  chestGoodsOf: ({ rechargeTotalReward }) => rechargeTotalReward,
  latest: (store) => purchaseOf(store).day,
});
