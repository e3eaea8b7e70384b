/*
 * Connects the requests about daily tasks with their state; claims and chests return goods, which
 * reward pays out before the remaining state joins the answer.
 */
import { reward } from '../../goods';
import type { Handlers } from '../../requests';
import { claimDaily, dailyTasks, finishDaily, openDailyChest, refreshDaily } from '../../tasks/dailyTasks';
import { sendMissedGifts } from '../../trade/missedGifts';

export const answers: Handlers = {
  CmdTaskDailyInfoReqMsg: (_, { store }) => dailyTasks(store),

  CmdTaskDailyTakeRewardReqMsg({ refId }, { store }) {
    const { goods, ...state } = claimDaily(store, refId);
    return { ...reward(store, goods), ...state };
  },

  CmdTaskDailyCompleteNumberRewardReqMsg({ refId }, { store }) {
    const { goods, ...state } = openDailyChest(store, refId);
    return { ...reward(store, goods), ...state };
  },

  CmdTaskDailyRefreshReqMsg: ({ refId }, { store }) => refreshDaily(store, refId),

  CmdTaskDailyCompleteImmediatelyReqMsg({ refId }, { store }) {
    // This runs before the task is finished, so it happens even if finishDaily then refuses.
    sendMissedGifts(store);
    return finishDaily(store, refId);
  },
};
