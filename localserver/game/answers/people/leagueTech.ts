import { upToDate } from '../../leagueGoods/support';
import { memberInfo, payForResearch } from '../../leagueGoods/giving';
import type { Holdings } from '../../leagueGoods/holdings';
import { advance, checkGrowing, feed, listOf, openStudy, recommend, studyInfo } from '../../leagueGoods/research';
import { showToOthers } from '../../leagueGoods/sharing';
import { leaguesOf } from '../../people/LeagueBook';
import { mayRank } from '../../people/leagueReminders';
import { leagueOf } from '../../people/leagues';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Session } from '../../Session';

const holdingsFor = ({ game, store }: Session): Holdings => upToDate(game, leaguesOf(game).of(store).id);

/** What the members of a league research together. */
export const answers: Handlers = {
  CmdLeagueTechListReqMsg: ({ cmdLeagueTechType }, session) => ({
    tlCmdLeagueTechInfo: listOf(holdingsFor(session), cmdLeagueTechType),
    cmdLeagueMemberTechInfo: memberInfo(session.store),
  }),

  CmdLeagueTechContributeReqMsg({ isUseDiamond, techId }, session) {
    const holdings = holdingsFor(session);
    checkGrowing(holdings, techId);
    payForResearch(session, techId, isUseDiamond);
    const study = feed(holdings, techId);
    showToOthers(session.game, leagueOf(session.store), session.store);
    return {
      cmdLeagueTechInfo: studyInfo(techId, study),
      cmdLeagueMemberTechInfo: memberInfo(session.store),
    };
  },

  /** Members ask for the beginning and for the end of a new level. */
  CmdLeagueTechUpReqMsg({ techId }, session) {
    const holdings = holdingsFor(session);
    openStudy(holdings, techId);
    const study = advance(holdings, techId);
    showToOthers(session.game, leagueOf(session.store), session.store);
    return { cmdLeagueTechInfo: studyInfo(techId, study) };
  },

  CmdLeagueTechRecommandReqMsg({ leagueTechId }, session) {
    const holdings = holdingsFor(session);
    if (!mayRank(session.store.get('CmdPlayerLeagueInfo')!.leagueLevel, 'recommendTech')) throw new Refusal(keyed('no_right'));
    recommend(holdings, leagueTechId);
    showToOthers(session.game, leagueOf(session.store), session.store);
    return { isSuccess: true };
  },
};
