import { CmdBattleCrossServerState } from '../../../../src/netProto/CmdInterface';
import { now } from '../../../protocol';
import { rowsOf } from '../../../tables';
import { HOUR } from '../../calendar';
import type { Handlers } from '../../requests';

const { CmdBattleCrossServerState_battle: BATTLE } = CmdBattleCrossServerState;
const phases = rowsOf<{ id: number; time: number }>('battleCrossServerStatus');
/** That a war takes until its battle, in seconds. */
const TO_BATTLE = phases
  .slice(
    0,
    phases.findIndex(({ id }) => id === BATTLE),
  )
  .reduce((sum, { time }) => sum + time * HOUR, 0);

/** Wars between servers begin only when a developer says so, and are always at their battle. */
export const answers: Handlers = {
  /** Two neighbours fight each other; the first of them is blue. */
  CmdBattleCrossServerInfoReqMsg(_, { game: { id } }) {
    const blue = id % 2 ? id : id - 1;
    const [blueServerInfo, redServerInfo] = [blue, blue + 1].map((serverId) => ({ serverId, score: 0 }));
    const startTime = Math.floor(now() / HOUR) * HOUR - TO_BATTLE;
    return { cmdBattleCrossServerGroup: { blueServerInfo, redServerInfo, battleState: BATTLE, startTime } };
  },
};
