import type { Offer } from '../../../src/script/ref/rows/shop';
import { now } from '../../protocol';
import { rowsOf, settingsIn } from '../../tables';
import { dayOf, HOUR, midnight } from '../calendar';
import { lasting } from '../daily';
import { reward, several } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import type { Bought } from '../trade/sales';

const offers = new Map(rowsOf<Omit<Offer, 'id'> & { refId: number }>('shopLeague').map((row) => [row.refId, row]));
const { refreshLeagueShopDailyHours: hours } = settingsIn<{ refreshLeagueShopDailyHours: readonly [number, number] }>(
  'shopConfig',
);
const [first, second] = hours;

/** When the goods have come that are there now. */
function renewal(): number {
  const start = midnight(dayOf(now())) + first * HOUR;
  const interval = (second - first) * HOUR;
  return start + Math.floor((now() - start) / interval) * interval;
}

/** What a player has bought since `time`, and whether he has seen the goods of then. */
const baskets = lasting((): { time: number; bought: Bought; isSeen: boolean } => ({ time: 0, bought: new Map(), isSeen: false }));

function basketOf(store: Store): ReturnType<typeof baskets> {
  const basket = baskets(store);
  if (basket.time !== renewal()) Object.assign(basket, { time: renewal(), bought: new Map(), isSeen: false });
  return basket;
}

export const hasNews = (store: Store): boolean => !basketOf(store).isSeen;

export function look(store: Store) {
  const basket = basketOf(store);
  basket.isSeen = true;
  const tlCmdShopGoods = [...offers.keys()].map((refId) => ({ refId, buyTimes: basket.bought.get(refId) ?? 0 }));
  return { tlCmdShopGoods, refreshTime: basket.time };
}

/** For contribution. */
export function buy(store: Store, refId: number, number: number) {
  const offer = offers.get(refId);
  if (!offer) throw new Refusal(keyed('no_such'));
  const { goods, limitNumber, priceValue } = offer;
  const content = several(goods, number);
  const { bought } = basketOf(store);
  const buyTimes = (bought.get(refId) ?? 0) + number;
  if (buyTimes > limitNumber) throw new Refusal(keyed('sold_out'));
  const leagueContribution = store.get('CmdPlayerLeagueInfo')!.leagueContribution - priceValue * number;
  if (leagueContribution < 0) throw new Refusal(keyed('league_contribution'));
  store.put('CmdPlayerLeagueInfo', { leagueContribution });
  bought.set(refId, buyTimes);
  return reward(store, content);
}
