import { activity, nextPack } from '../../activities/stamina';
import { activityTables } from '../../activities';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import { bargainsOf, SEEN } from '../../trade/assortment';

/** Packs that are offered to players. */
export const answers: Handlers = {
  /** That one has come up by itself, which only the operator's statistics would want to know. */
  CmdGiftBagPopupReqMsg: () => ({}),

  CmdRechargeBargainRecommendCloseReqMsg({ tlRefId }, { store }) {
    const gifts = bargainsOf(store).map((gift) => (tlRefId.includes(gift.refId) ? { ...gift, close: SEEN } : gift));
    store.put('CmdRechargeBargainRecommend', { tlCmdRechargeBargainRecommendGift: gifts });
    return {};
  },

  CmdActivityStaminaTaxInfoReqMsg({ activityId }, { store }) {
    if (activityId !== activity.id) throw new Refusal(keyed('no_such'));
    return { refId: nextPack(store), content: activityTables(activityId) };
  },
};
