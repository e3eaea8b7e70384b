import type { CmdLeagueInfo, CmdLeagueMemberInfo } from '../../../src/netProto/messages';
import type { Sent } from '../../../src/script/net/messages';
import type { GameServer } from '../GameServer';
import type { Player } from '../Session';
import { leaguesOf } from './LeagueBook';
import { leagueOf } from './leagues';
import type { League } from './leagues';
import type { Person } from './persons';
import { registerOf } from './register';

/** What members know of their league. */
export function leagueInfo(game: GameServer, league: League): Sent<CmdLeagueInfo> {
  const members = registerOf(game).membersOf(league.id);
  return {
    ...league,
    memberNum: members.length,
    maxMemberNum: leaguesOf(game).mostMembers(league),
    leaderPlayer: members[0]?.player,
    fightPower: String(members.reduce((sum, { power }) => sum + power, 0)),
  };
}

/** What a player may know of any league. */
export function infoFor({ game, role, store }: Player, league: League): Sent<CmdLeagueInfo> {
  const info = leagueInfo(game, league);
  if (leagueOf(store) === league.id) return info;
  return { ...info, internalAnnoucement: '', isApply: leaguesOf(game).hasApplied(role!.id, league) };
}

export const memberInfo = (person: Person): CmdLeagueMemberInfo => ({
  cmdBasePlayer: person.player,
  leagueLevel: person.league!.leagueLevel,
  fightPower: String(person.power),
  lastUpdateFPTime: person.strongSince,
  zoneId: person.zone,
  lastLogoutTime: person.lastSeen,
});
