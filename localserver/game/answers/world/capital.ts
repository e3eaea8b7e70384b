import type { Handlers } from '../../requests';
import { capitalState } from '../../world/sieges';

export const answers: Handlers = {
  /** While the siege runs, it has no start. */
  CmdActivityCapitalInfoReqMsg() {
    const { status, time } = capitalState();
    return { startTime: status ? 0 : time, endTime: time };
  },
};
