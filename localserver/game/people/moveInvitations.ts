import type { CmdLeagueZone } from '../../../src/netProto/messages';
import type { Role } from '../../accounts';
import { daily, lasting } from '../daily';
import type { GameServer } from '../GameServer';
import { wayBetween, zoneAt } from '../world/land';
import { worldOf } from '../world/World';
import { inviteToMove, moveOf } from './flowMessages';
import { mayRank } from './leagueReminders';
import { leagueOf } from './leagues';
import type { League } from './leagues';
import type { Person } from './persons';

/** Level of players whom leagues ask to come. */
const GROWN = 10;

/** The first move to the league costs nothing. */
export const moves = lasting(() => ({ free: 1 }));
const askedToday = daily(() => ({ isDone: false }));

export function invite(game: GameServer, from: Person, role: Role, { leagueZoneId, refId: index, x, y }: CmdLeagueZone): void {
  const isFree = moves(role.store).free > 0;
  game.change(role, () => inviteToMove(role.store, from, { x, y, leagueZoneId, isFree, index }));
}

/** An officer would like those to be nearer who live in another region than all forts. Nobody is asked twice a day. */
export function gather(game: GameServer, league: League, members: readonly Person[]): void {
  const host = members.find(({ league: own }) => mayRank(own!.leagueLevel, 'zoneInvite'));
  if (!host) return;
  const { forts } = worldOf(game);
  for (const role of game.roles) {
    const { store } = role;
    const { level = 0 } = store.get('CmdPlayer') ?? {};
    const home = worldOf(game).homeOf(role);
    if (leagueOf(store) !== league.id || level < GROWN || !home || moveOf(store) || askedToday(store).isDone) continue;
    const [nearest] = forts.infosOf(league.id).sort((a, b) => wayBetween(a, home) - wayBetween(b, home));
    if (!nearest || zoneAt(nearest.x, nearest.y) === zoneAt(home.x, home.y)) continue;
    askedToday(store).isDone = true;
    invite(game, host, role, nearest);
  }
}
