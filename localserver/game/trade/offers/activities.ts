import { sellOf } from '../../activities';
import type { Offer, Offers } from '../offered';

/** Named by the activity and its row. */
const ofActivity: Offer = { sold: (store, purchase) => sellOf(purchase.id)?.(store, purchase) };

export const offers: Offers = {
  activity: ofActivity,
  rechargeActivityMix: ofActivity,
  rechargeActivitySpecial: ofActivity,
};
