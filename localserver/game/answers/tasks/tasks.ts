import { sumOf } from '../../../../src/script/ref/sumOf';
import { told } from '../../goods';
import type { Handlers } from '../../requests';
import { chapterOf, claimChapter, claimChapterTask, claimTask } from '../../tasks/tasks';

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
};
