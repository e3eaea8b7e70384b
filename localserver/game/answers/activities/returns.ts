import { activity as cornucopia, pot } from '../../activities/cornucopia';
import { activity as sevenDays, takeTier } from '../../activities/rechargeSeven';
import { reward } from '../../goods';
import type { Handlers } from '../../requests';
import { whileRunning } from '../../running';

/** Activities that give back more than players put in. */
export const answers: Handlers = {
  CmdActivityCornucopiaRewardReqMsg({ activityId }, { store }) {
    whileRunning(store, cornucopia.id, activityId);
    return pot.draw(store);
  },

  CmdActivitySevenRechargeRewardReqMsg({ activityId, id }, { store }) {
    whileRunning(store, sevenDays.id, activityId);
    const { goods, own } = takeTier(store, id);
    return { ...reward(store, goods), cmdPlayerActivitySevenRecharge: own };
  },
};
