import { earnedByHelping, endWishes, helpList, helpOthers, wishFor } from '../../people/leagueHelp';
import { leagueOf } from '../../people/leagues';
import { helpSoon } from '../../people/leagueLife';
import { registerOf } from '../../people/register';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Session } from '../../Session';

const whole = ({ game, role, store }: Session) => ({
  tlCmdLeagueHelpInfo: helpList(game, leagueOf(store)),
  todayContribution: earnedByHelping(role!),
});

export const answers: Handlers = {
  CmdLeagueAskHelpReqMsg({ helpTechRefId }, { game, role }) {
    wishFor(game, role!, helpTechRefId);
    void helpSoon(game, role!);
    return {};
  },

  CmdLeagueHelpListReqMsg: (_, session) => whole(session),

  CmdLeagueHelpOtherReqMsg(_, session) {
    const { game, role, store } = session;
    if (!leagueOf(store)) throw new Refusal(keyed('no_league'));
    const helpTimes = helpOthers(game, registerOf(game).find(role!.id)!);
    return { ...whole(session), helpTimes };
  },

  CmdLeagueHelpRevocationReqMsg(_, session) {
    endWishes(session.game, session.role!.id);
    return whole(session);
  },
};
