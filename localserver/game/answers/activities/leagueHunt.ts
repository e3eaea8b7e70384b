import { checkHunt, claimHuntReward, huntRows } from '../../activities/leagueHunt';
import { huntingLeagues, renewHunt } from '../../contests/leagueHunt';
import { grant } from '../../goods';
import { leagueOf } from '../../people/leagues';
import type { Handlers } from '../../requests';

/** Leagues hunt behemoths together. */
export const answers: Handlers = {
  CmdActivityPrimitiveMonsterTaskInfoReqMsg({ activityId }, { game, role, store }) {
    checkHunt(store, activityId);
    const ownCmdRankPrimitiveMonsterLeague = renewHunt(game, role!);
    return { tlCmdActivityTask: huntRows(store), ownCmdRankPrimitiveMonsterLeague };
  },

  CmdActivityPrimitiveMonsterTaskRewardReqMsg({ activityId, refId }, { game, role, store }) {
    checkHunt(store, activityId);
    renewHunt(game, role!);
    grant(store, claimHuntReward(store, refId));
    return { cmdActivityTask: huntRows(store).find((row) => row.refId === refId)! };
  },

  CmdRankPrimitiveMonsterLeagueListReqMsg({ activityId, num }, { game, store }) {
    checkHunt(store, activityId);
    const leagues = huntingLeagues(game);
    return {
      tlCmdRankPrimitiveMonsterLeague: leagues.slice(0, Math.max(0, num)),
      ownCmdRankPrimitiveMonsterLeague: leagues.find(({ id }) => id === leagueOf(store)),
    };
  },
};
