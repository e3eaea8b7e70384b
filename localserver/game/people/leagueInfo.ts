import type { CmdLeagueInfo } from '../../../src/netProto/messages';
import type { Sent } from '../../../src/script/net/messages';
import type { GameServer } from '../GameServer';
import { MOST_MEMBERS } from './leagues';
import type { League } from './leagues';
import { registerOf } from './register';

/** What everybody may know of a league. */
export function leagueInfo(game: GameServer, league: League): Sent<CmdLeagueInfo> {
  const members = registerOf(game).membersOf(league.id);
  return {
    ...league,
    memberNum: members.length,
    maxMemberNum: MOST_MEMBERS,
    leaderPlayer: members[0]?.player,
    fightPower: String(members.reduce((sum, { power }) => sum + power, 0)),
  };
}
