import { pot } from '../../activities/cornucopia';
import { takeTier } from '../../activities/rechargeSeven';
import { reward } from '../../goods';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Store } from '../../Store';

const checkOpen = (store: Store, activityId: number): void => {
  if (!store.get('CmdActivitySimple', String(activityId))) throw new Refusal(keyed('closed'));
};

/** Activities that give back more than players put in. */
export const answers: Handlers = {
  CmdActivityCornucopiaRewardReqMsg({ activityId }, { store }) {
    checkOpen(store, activityId);
    return pot.draw(store);
  },

  CmdActivitySevenRechargeRewardReqMsg({ activityId, id }, { store }) {
    checkOpen(store, activityId);
    const { goods, own } = takeTier(store, id);
    return { ...reward(store, goods), cmdPlayerActivitySevenRecharge: own };
  },
};
