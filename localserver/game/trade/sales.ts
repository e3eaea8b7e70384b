import type { CmdShopGoods } from '../../../src/netProto/messages';
import type { Goods, GoodsList } from '../../../src/script/ref/rows/goods';
import { pay, reward, several } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';

/** What can be bought at once where there is no limit. */
const MOST = 99;

/** Something for sale. */
interface Ware {
  readonly id: number;
  readonly goods: GoodsList;
  readonly price: Goods;
  /** Purchases a day; without a limit 0 or less. */
  readonly limitNumber: number;
}

/** Purchases of the day, by ware. */
export type Bought = Map<number, number>;

export function sell(
  store: Store,
  { goods, id, limitNumber, price }: Ware,
  number: number,
  today: Bought,
  soldOut = 'limit_today',
) {
  const content = several(goods, number);
  if (limitNumber <= 0 && number > MOST) throw new Refusal(keyed('no_such'));
  const buyTimes = (today.get(id) ?? 0) + number;
  if (limitNumber > 0 && buyTimes > limitNumber) throw new Refusal(keyed(soldOut));
  pay(store, several([price], number));
  today.set(id, buyTimes);
  return { ...reward(store, content), cmdShopGoods: { refId: id, buyTimes } };
}

export const listed = (today: Bought): CmdShopGoods[] => [...today].map(([refId, buyTimes]) => ({ refId, buyTimes }));
