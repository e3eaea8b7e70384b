import type { Offers } from '../offered';
import { buyFund } from '../fund';
import { buyTier, isTierOf } from '../weekCards';

export const offers: Offers = {
  rechargeFund: { sold: (store, { product }) => buyFund(store, product.key) },
  rechargeWeekCard: {
    isOpen: (_, { id, product }) => isTierOf(id, product.key),
    sold: (store, { id }) => buyTier(store, id),
  },
};
