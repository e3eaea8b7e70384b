import type { GoodsList } from '../../src/script/ref/rows/goods';

/** The largest number of goods; more are told as text. */
const MOST = 2 ** 31 - 1;

/** Goods that a player has got, as answers tell of them. */
export const told = (goods: GoodsList) => ({
  cmdGoodsList: {
    tlCmdGoods: goods.map(({ number, refId }) =>
      number > MOST ? { refId, number: MOST, numberStr: String(number) } : { refId, number },
    ),
  },
});
