/*
 * These offers carry no goods: while the purchase is allowed, goodsFor answers an empty list,
 * which still counts as an offer, and sold does the work.
 */
import type { Offers } from '../offered';
import { buyFund, canBuyFund } from '../fund';
import { buyTier, isTierOf } from '../weekCards';

export const offers: Offers = {
  rechargeFund: {
    goodsFor: (store, { product }) => (canBuyFund(store, product.key) ? [] : undefined),
    sold: buyFund,
  },
  rechargeWeekCard: {
    goodsFor: (_, { id, product }) => (isTierOf(id, product.key) ? [] : undefined),
    sold: (store, { id }) => buyTier(store, id),
  },
};
