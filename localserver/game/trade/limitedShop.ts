import type { CmdShopGoods } from '../../../src/netProto/messages';
import { discounted } from '../../../src/script/ref/discount';
import type { Reduced } from '../../../src/script/ref/rows/shop';
import { openingAt } from '../../../src/script/ref/shopHours';
import { now } from '../../protocol';
import { rowsOf, settingsIn } from '../../tables';
import { dayOf, midnight } from '../calendar';
import { daily } from '../daily';
import { payDiamonds } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { sell } from './sales';
import type { Bought } from './sales';

const offers = rowsOf<Reduced>('timeLimitShop');
const settings = settingsIn<{
  timeLimitShopFristOpenTime: number;
  timeLimitShopIntervalTime: number;
  timeLimitShopContinueTime: number;
  timeLimitShopRefreshConsume: readonly number[];
}>('shopConfig');
const hours = {
  first: settings.timeLimitShopFristOpenTime,
  interval: settings.timeLimitShopIntervalTime,
  length: settings.timeLimitShopContinueTime,
};

/** On offer at a time. */
const SHELF = 6;

interface Shelf {
  opening: number;
  refreshTimes: number;
  ids: number[];
}

const boughtToday = daily((): Bought => new Map());

const drawn = (): number[] =>
  offers
    .map(({ id }) => ({ id, at: Math.random() }))
    .sort((a, b) => a.at - b.at)
    .slice(0, SHELF)
    .map(({ id }) => id);

const opening = () => openingAt(now(), midnight(dayOf(now())), hours);

/** What a player finds there now, or at its next opening. */
function shelfOf(store: Store): Shelf {
  const shelf = store.note('limitedShop', (): Shelf => ({ opening: 0, refreshTimes: 0, ids: [] }));
  const { startTime } = opening();
  return shelf.opening === startTime ? shelf : Object.assign(shelf, { opening: startTime, refreshTimes: 0, ids: drawn() });
}

const checkOpen = (): void => {
  if (opening().startTime > now()) throw new Refusal(keyed('no_such'));
};

export function shelf(store: Store): { tlCmdShopGoods: CmdShopGoods[]; refreshTimes: number } {
  const { ids, refreshTimes } = shelfOf(store);
  const bought = boughtToday(store);
  return { refreshTimes, tlCmdShopGoods: ids.map((refId) => ({ refId, buyTimes: bought.get(refId) ?? 0 })) };
}

/** Draws other offers, each time for more diamonds. */
export function redraw(store: Store): void {
  checkOpen();
  const own = shelfOf(store);
  const price = settings.timeLimitShopRefreshConsume[own.refreshTimes];
  if (price === undefined) throw new Refusal(keyed('limit_today'));
  if (price > 0) payDiamonds(store, price);
  own.refreshTimes++;
  own.ids = drawn();
}

export function buyFromShelf(store: Store, refId: number, number: number) {
  checkOpen();
  const offer = offers.find(({ id }) => id === refId);
  if (!offer || !shelfOf(store).ids.includes(refId)) throw new Refusal(keyed('no_such'));
  const price = { refId: offer.priceType, number: discounted(offer.priceValue, offer.priceDiscount) };
  return sell(store, { ...offer, price }, number, boughtToday(store));
}
