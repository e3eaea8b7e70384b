import { CmdRemindType } from '../../../src/netProto/CmdInterface';
import { now } from '../../protocol';
import { isBossThere } from '../boss';
import type { Handlers } from '../requests';
import { NEIGHBOURS } from '../talk';

/** Open land near the middle of the map, where all that is large comes down. */
const MIDDLE = { x: 190, y: 250 };
/** Seconds for which a rally gathers. */
const GATHERING = 300;

/** What the buttons at the right edge ask for. */
export const answers: Handlers = {
  CmdWorldBossOpenReqMsg: () => ({ isOpen: isBossThere() }),

  /** The player helps everybody who waits. */
  CmdLeagueHelpOtherReqMsg(_, { store }) {
    const kind = CmdRemindType.league_help;
    const helpTimes = store.get('CmdRemind', String(kind))?.number ?? 0;
    if (helpTimes) store.put('CmdRemind', { cmdRemindType: kind, number: 0 }, kind);
    return { tlCmdLeagueHelpInfo: [], helpTimes, todayContribution: 0 };
  },

  /** A neighbour calls, for whichever rally a tester names. */
  CmdLeagueMassReqMsg: ({ leagueMassId }) => ({
    cmdLeagueMass: {
      leagueMassId,
      tlCmdLeagueMassPlayer: [{ cmdBasePlayer: NEIGHBOURS[0]!, startTime: now(), endTime: now() + GATHERING, isReady: true }],
      startTime: now(),
      endTime: now() + GATHERING,
      isMassing: true,
      ...MIDDLE,
    },
  }),
};
