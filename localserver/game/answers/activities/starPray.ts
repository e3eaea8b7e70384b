import { activity, counter, offersOf, prayers } from '../../activities/starPray';
import type { Handlers } from '../../requests';
import { whileRunning } from '../../running';
import type { Store } from '../../Store';

const check = (store: Store, activityId: number): unknown => whileRunning(store, activity.id, activityId);

export const answers: Handlers = {
  CmdActivityStarPrayInfoReqMsg({ activityId }, { store }) {
    check(store, activityId);
    return prayers.stateOf(store);
  },

  CmdActivityStarPrayReqMsg({ activityId, isAdvance }, { store }) {
    check(store, activityId);
    return prayers.pray(store, isAdvance);
  },

  CmdActivityStarPrayRewardInfoReqMsg({ activityId, isAll }, { store }) {
    check(store, activityId);
    return { tlCmdRewardTimes: prayers.takenOf(store, isAll) };
  },

  CmdActivityStarPrayRewardReqMsg({ activityId, isFirstReward }, { store }) {
    check(store, activityId);
    return prayers.claim(store, isFirstReward);
  },

  CmdActivityStarPrayExchangeInfoReqMsg({ activityId, type }, { store }) {
    check(store, activityId);
    const offers = offersOf(type);
    return { tlCmdActivityGoods: counter.rows(store).filter(({ refId }) => offers.has(refId)) };
  },

  CmdActivityStarPrayExchangeReqMsg({ activityId, num, refId }, { store }) {
    check(store, activityId);
    const { tlCmdActivityGoods, ...gained } = counter.exchange(store, refId, num);
    return { ...gained, CmdActivityGoods: tlCmdActivityGoods[0]! };
  },
};
