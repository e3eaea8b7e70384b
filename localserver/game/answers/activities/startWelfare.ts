import { drawWelfare, startState } from '../../draws/startWelfare';
import { told } from '../../goods';
import type { Handlers } from '../../requests';

export const answers: Handlers = {
  CmdStartWelfareInfoReqMsg: (_, { store }) => startState(store),

  CmdStartWelfareRewardReqMsg(_, { store }) {
    const { refId, rewards } = drawWelfare(store);
    return { ...told(rewards), refId, times: startState(store).times };
  },
};
