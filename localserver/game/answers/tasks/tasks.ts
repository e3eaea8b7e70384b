import { CmdTaskStatusEnum } from '../../../../src/netProto/CmdInterface';
import type { Task } from '../../../../src/script/ref/rows/tasks';
import { sumOf } from '../../../../src/script/ref/sumOf';
import { rowsOf } from '../../../tables';
import { told } from '../../goods';
import type { Handlers } from '../../requests';
import { progressToday } from '../../tasks/progress';
import { chapterOf, claimChapter, claimChapterTask, claimTask } from '../../tasks/tasks';

const dailyTasks = rowsOf<Task>('dailTask');

/** What players are asked to do, and what it earns. */
export const answers: Handlers = {
  CmdTaskTakeRewardReqMsg: ({ refId }, { store }) => told(claimTask(store, refId)),

  CmdTaskTimeChangeInfoReqMsg: (_, { store }) => ({ cmdTaskPlayerTimeChange: chapterOf(store) }),

  CmdTaskTimeChangeTakeRewardReqMsg({ refId }, { store }) {
    const goods = claimChapterTask(store, refId);
    return { ...told(goods), cmdTaskPlayerTimeChange: chapterOf(store) };
  },

  CmdTaskTimeChangeTakeAllRewardReqMsg(_, { store }) {
    const goods = sumOf(claimChapter(store));
    return { ...told(goods), cmdTaskPlayerTimeChange: chapterOf(store) };
  },

  /** The same every day. */
  CmdTaskDailyInfoReqMsg(_, { store }) {
    const tlCmdTaskDaily = dailyTasks.map((task, i) => ({ ...progressToday(store, task), rewardRatio: 1, order: i + 1 }));
    const completeNumber = tlCmdTaskDaily.filter(
      ({ cmdTaskStatusEnum }) => cmdTaskStatusEnum !== CmdTaskStatusEnum.TaskStatus_uncomplete,
    ).length;
    return { cmdTaskPlayerDaily: { completeNumber, tlCmdTaskDailyCompleteNumber: [] }, tlCmdTaskDaily, refreshTimes: 0 };
  },
};
