import { CmdPresentStatusEnum } from '../../../src/netProto/CmdInterface';
import type { CmdPresentSignInfoRspMsg } from '../../../src/netProto/messages';
import type { Present, PresentTotal } from '../../../src/script/ref/rows/activities';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { rowsOf } from '../../tables';
import { boughtToday } from '../activities/dailyRecharge';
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
  /** Whether today counts. */
  readonly counts: (store: Store) => boolean;
}

interface Book {
  /** Days of this round whose gifts the player has taken. */
  count: number;
  /** The day on which he took the last one. */
  last: number;
  round: number;
  chests: number[];
}

/** A gift for each day that counts, and chests for many of them. After the last day all begins anew. */
function presentsOf({ chestGoodsOf, counts, goodsOf, name }: Kind) {
  const bookOf = (store: Store): Book => store.note(`presents ${name}`, () => ({ count: 0, last: 0, round: 1, chests: [] }));

  const infoOf = (store: Store): CmdPresentSignInfoRspMsg => {
    const { chests: tlTotalReward, count, last, round } = bookOf(store);
    if (last === today()) return { curDay: count, tlTotalReward, cmdPresentStatusEnum: TAKEN, period: round };
    const cmdPresentStatusEnum = counts(store) ? WAITS : OPEN;
    return count < days.length
      ? { curDay: count + 1, tlTotalReward, cmdPresentStatusEnum, period: round }
      : { curDay: 1, tlTotalReward: [], cmdPresentStatusEnum, period: round + 1 };
  };

  const waiting = (store: Store): PresentTotal[] => {
    const { chests: taken, count } = bookOf(store);
    return chests.filter(({ day, id }) => day <= count && !taken.includes(id));
  };

  return {
    bookOf,
    infoOf,

    takeToday(store: Store): GoodsList {
      const { cmdPresentStatusEnum, curDay, period } = infoOf(store);
      if (cmdPresentStatusEnum !== WAITS) throw new Refusal(keyed('limit_today'));
      const book = bookOf(store);
      // Chests that a round has left behind come with the first gift of the next
      const left = period > book.round ? waiting(store).flatMap(chestGoodsOf) : [];
      if (period > book.round) Object.assign(book, { round: period, chests: [] });
      Object.assign(book, { count: curDay, last: today() });
      return [...goodsOf(days[curDay - 1]!), ...left];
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
  counts: () => true,
});

export const thanks = presentsOf({
  name: 'thanks',
  goodsOf: ({ rechargeReward }) => rechargeReward,
  chestGoodsOf: ({ rechargeTotalReward }) => rechargeTotalReward,
  counts: (store) => boughtToday(store) > 0,
});
