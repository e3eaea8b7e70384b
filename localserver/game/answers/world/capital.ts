import { voteInfo } from '../../capital/votes';
import type { Handlers } from '../../requests';
import { worldOf } from '../../world/World';

export const answers: Handlers = {
  /** While the siege runs, it has no start. */
  CmdActivityCapitalInfoReqMsg(_, { game }) {
    const { sieges } = worldOf(game);
    const { status, time } = sieges.phaseAt();
    const { cmdBasePlayer } = sieges.holderOf();
    return { startTime: status ? 0 : time, endTime: time, cmdBasePlayer, ...voteInfo(game, 'capital') };
  },
};
