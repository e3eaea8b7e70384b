import type { Handlers } from '../../requests';
import { worldOf } from '../../world/World';

export const answers: Handlers = {
  /** While the siege runs, it has no start. */
  CmdActivityCapitalInfoReqMsg(_, { game }) {
    const { status, time } = worldOf(game).sieges.phaseAt();
    return { startTime: status ? 0 : time, endTime: time };
  },
};
