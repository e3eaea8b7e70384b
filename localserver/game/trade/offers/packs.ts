import type { RechargeBargainGift, RechargePack, TechGift } from '../../../../src/script/ref/rows/payment';
import { rowsOf } from '../../../tables';
import { checkpoints, endOffer } from '../../contests/expedition';
import { grant } from '../../goods';
import type { Store } from '../../Store';
import { renewAssortment } from '../assortment';
import type { Offers } from '../offered';

const forResearch = rowsOf<TechGift>('rechargeTechGiftList');
const techGifts = (store: Store): readonly number[] => store.get('CmdRechargeTechGift')?.techGiftIds ?? [];

export const offers: Offers = {
  rechargeTax: { packs: rowsOf<RechargePack>('rechargeTax') },

  rechargeOrnamentGift: { packs: rowsOf<RechargePack>('rechargeOrnamentGift') },

  rechargeBargain: {
    packs: rowsOf<RechargeBargainGift>('rechargeBargainGift'),
    sold(store, { id }) {
      const gifts = store.get('CmdRechargeBargainRecommend')?.tlCmdRechargeBargainRecommendGift ?? [];
      if (!gifts.some(({ refId }) => refId === id)) return;
      const count = gifts.map((gift) => (gift.refId === id ? { ...gift, buyTimes: gift.buyTimes + 1 } : gift));
      store.put('CmdRechargeBargainRecommend', { tlCmdRechargeBargainRecommendGift: count });
      renewAssortment(store);
    },
  },

  /** For research: each player gets one of a kind. */
  rechargeTechGift: {
    packs: forResearch,
    isOpen: (store, { id }) => !techGifts(store).includes(id),
    sold(store, { id }) {
      grant(store, forResearch.find((pack) => pack.id === id)?.extraReward ?? []);
      store.put('CmdRechargeTechGift', { techGiftIds: [...techGifts(store), id] });
    },
  },

  /** Named by their products. */
  rechargeExpedition: {
    packs: checkpoints.flatMap(({ activeGiftBag: id, giftbag: rewards = [] }) =>
      id ? { id, name: '', payChannelKey: id, rewards } : [],
    ),
    sold: (store, { id }) => endOffer(store, id),
  },
};
