/*
 * Connects the requests about a captain's tasks with the functions that keep their state, and pays
 * out the goods these return.
 */
import { reward } from '../../goods';
import type { Handlers } from '../../requests';
import { claimCaptainTask, dealAnew, openChest, promote, serviceOf, todayOf } from '../../tasks/captain';

/** Tasks of the day by which players rise in the army. */
export const answers: Handlers = {
  CmdTaskCaptainInfoReqMsg: (_, { store }) => todayOf(store),

  CmdTaskCaptainTakeRewardReqMsg({ refId }, { store }) {
    // The goods are split off for reward to hand out; the rest of the state goes into the answer
    // as it is.
    const { goods, ...state } = claimCaptainTask(store, refId);
    return { ...reward(store, goods), ...state };
  },

  CmdTaskCaptainCompleteNumberRewardReqMsg({ refId }, { store }) {
    const goods = openChest(store, refId);
    // The state is read after the chest is opened, so the answer already reflects it.
    return { ...reward(store, goods), cmdTaskPlayerCaptain: todayOf(store).cmdTaskPlayerCaptain };
  },

  CmdTaskCaptainRefreshReqMsg: ({ refId }, { store }) => dealAnew(store, refId),

  CmdTaskCaptainLevelUpInfoReqMsg: (_, { store }) => ({ completeNumber: serviceOf(store) }),

  CmdTaskCaptainLevelUpReqMsg(_, { store }) {
    promote(store);
    return {};
  },
};
