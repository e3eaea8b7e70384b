import { sellOf } from '../../activities';
import { isForActivity } from '../../leftovers';
import { isRunning } from '../../running';
import type { Offer, Offers } from '../offered';

/** Named by the activity and its row. */
const ofActivity: Offer = {
  goodsFor: (store, purchase) => (isRunning(store, purchase.id) ? sellOf(purchase.id)?.goodsFor(store, purchase) : undefined),
  count: (store, purchase) => sellOf(purchase.id)?.count?.(store, purchase),
  sold(store, purchase, goods) {
    // Some have only points, or what nobody takes once it is over
    const isOfUse = isRunning(store, purchase.id) || (goods.length > 0 && !goods.some(({ refId }) => isForActivity(refId)));
    return isOfUse && sellOf(purchase.id)?.sold?.(store, purchase, goods);
  },
};

export const offers: Offers = {
  activity: ofActivity,
  rechargeActivityMix: ofActivity,
  rechargeActivitySpecial: ofActivity,
};
