import { CmdRemindType } from '../../../../src/netProto/CmdInterface';
import { isBossThere } from '../../contests/boss';
import type { Handlers } from '../../requests';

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
};
