import type { Handlers } from '../../requests';
import { signIns, taskBook } from './trade';
import { signInAnswers, taskAnswers } from '../usualAnswers';

export const answers: Handlers = {
  ...signInAnswers('CmdActivityChildrenDaySignInfoReqMsg', 'CmdActivityChildrenDayRewardDailyReqMsg', signIns),

  ...taskAnswers('CmdActivityChildrenDayTaskInfoReqMsg', 'CmdActivityChildrenDayTaskRewardReqMsg', taskBook),
};
