import type { GameServer } from '../GameServer';
import { worldOf } from '../world/World';
import { leaguesOf } from './LeagueBook';
import { LEADER } from './leagues';
import type { League } from './leagues';
import { tellMembers } from './leagueTalk';
import type { Person } from './persons';
import { registerOf } from './register';

/** `next` leads from now on, and who has done so is the first of the others. */
export function crown(game: GameServer, league: League, next: Person): void {
  const leagues = leaguesOf(game);
  const [former] = leagues.membersOf(league);
  if (former?.league?.leagueLevel === LEADER) leagues.setRank(former.player.id, LEADER - 1);
  leagues.setRank(next.player.id, LEADER);
  tellMembers(game, league, 'chat_league_leader', next.player.name);
}

export function dissolve(game: GameServer, league: League): void {
  const { forts } = worldOf(game);
  for (const { refId } of forts.of(league.id)) forts.takeDown(league.id, refId);
  leaguesOf(game).dissolve(league);
}

/** Takes somebody out of his league for good. If he has led it, the first of the others does so now. */
export function departFrom(game: GameServer, player: bigint): void {
  const leagues = leaguesOf(game);
  leagues.withdraw(player);
  const { league: own, player: person } = registerOf(game).find(player) ?? {};
  const league = leagues.find(own?.leagueId);
  if (!league) return;
  const wasLeader = own!.leagueLevel === LEADER;
  leagues.leave(player);
  const [heir] = leagues.membersOf(league);
  if (!heir) return dissolve(game, league);
  tellMembers(game, league, 'chat_league_leave', person!.name);
  if (wasLeader) crown(game, league, heir);
}
