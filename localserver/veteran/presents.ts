import { today } from '../game/daily';
import { login, thanks } from '../game/trade/presents';
import type { Equip } from '../veteran';

/** He comes every day, and buys something now and then. */
export const equip: Equip = ({ store }) => {
  Object.assign(login.bookOf(store), { count: 17, last: today() - 1, chests: [1] });
  Object.assign(thanks.bookOf(store), { count: 9, last: today() - 1, chests: [1] });
};
