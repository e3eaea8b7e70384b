/*
 * Sells packs from tables under different limits: some can be had again and again, bargains up to
 * a number of times, research gifts once per id, and expedition bags while their checkpoint is
 * among the player's gifts. Each limit is checked in goodsFor, when an order begins, and moved on
 * by count or sold when it is paid.
 */
import type { RechargeBargainGift, RechargePack, TechGift } from '../../../../src/script/ref/rows/payment';
import { rowsOf } from '../../../tables';
import { checkpoints, endOffer, giftsOf } from '../../contests/expedition';
import type { Store } from '../../Store';
import { bargainsOf, renewAssortment } from '../assortment';
import { packFor } from '../offered';
import type { Offer, Offers } from '../offered';

const bargains = rowsOf<RechargeBargainGift>('rechargeBargainGift');
const forResearch = rowsOf<TechGift>('rechargeTechGiftList');
const techGifts = (store: Store): readonly number[] => store.get('CmdRechargeTechGift')?.techGiftIds ?? [];

function always(table: string): Offer {
  const packs = rowsOf<RechargePack>(table);
  return { goodsFor: (_, { id, product }) => packFor(packs, id, product)?.rewards };
}

export const offers: Offers = {
  rechargeTax: always('rechargeTax'),

  rechargeOrnamentGift: always('rechargeOrnamentGift'),

  rechargeBargain: {
    goodsFor(store, { id, product }) {
      const pack = packFor(bargains, id, product);
      // With times at 2, buyTimes of 0 and 1 pass and 2 doesn't. Without a pack the limit is 0, so
      // nothing is left.
      const isLeft = bargainsOf(store).some(({ buyTimes, refId }) => refId === id && buyTimes < (pack?.times ?? 0));
      return isLeft ? pack?.rewards : undefined;
    },
    count(store, { id }) {
      // Runs just for orders paid on the day they began, so a late payment doesn't use up a later
      // assortment.
      const counted = bargainsOf(store).map((gift) => (gift.refId === id ? { ...gift, buyTimes: gift.buyTimes + 1 } : gift));
      store.put('CmdRechargeBargainRecommend', { tlCmdRechargeBargainRecommendGift: counted });
      renewAssortment(store);
    },
  },

  /** For research: each player gets one of a kind. */
  rechargeTechGift: {
    goodsFor(store, { id, product }) {
      const pack = techGifts(store).includes(id) ? undefined : packFor(forResearch, id, product);
      return pack && [...pack.rewards, ...(pack.extraReward ?? [])];
    },
    // Two orders for one id can both begin before either is paid; the set still keeps that id
    // once.
    sold: (store, { id }) => store.put('CmdRechargeTechGift', { techGiftIds: [...new Set([...techGifts(store), id])] }),
  },

  /** Named by their products. */
  rechargeExpedition: {
    goodsFor(store, { id, product }) {
      const won = checkpoints.find(({ activeGiftBag }) => activeGiftBag === id && id === product.key);
      return giftsOf(store).some(({ checkPointId }) => checkPointId === won?.id) ? won?.giftbag : undefined;
    },
    sold: (store, { id }) => endOffer(store, id),
  },
};
