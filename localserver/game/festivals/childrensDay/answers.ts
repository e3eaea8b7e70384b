import { reward } from '../../goods';
import type { Handlers } from '../../requests';
import { signIns, taskBook } from './welfare';

export const answers: Handlers = {
  CmdActivityChildrenDaySignInfoReqMsg: (_, { store }) => signIns.state(store),
  CmdActivityChildrenDayRewardDailyReqMsg: ({ day }, { store }) => ({
    ...reward(store, signIns.take(store, day)),
    tlRewardDailyId: signIns.state(store).tlRewardDailyId,
  }),

  CmdActivityChildrenDayTaskInfoReqMsg: (_, { store }) => ({ tlCmdActivityTask: taskBook.rows(store) }),
  CmdActivityChildrenDayTaskRewardReqMsg: ({ refId }, { store }) => ({
    ...reward(store, taskBook.claim(store, refId)),
    cmdActivityTask: taskBook.row(store, refId),
  }),
};
