import { now } from '../../protocol';
import { dayOf } from '../calendar';
import type { GameServer } from '../GameServer';
import { leaguesOf } from '../people/LeagueBook';
import { leagueOf } from '../people/leagues';
import type { League } from '../people/leagues';
import { registerOf } from '../people/register';
import { basePlayerOf } from '../people/speakers';
import { fightsWithBoss } from './boss';
import { bestFirst } from './ranks';
import type { Ranked } from './ranks';

/** Damage of a made-up player's best attack, for the root of his power. */
const STRENGTH = 2000;

/** Everybody who has attacked him today, the hardest blow first. */
export function fightersOn(game: GameServer): (Ranked & { readonly league: bigint })[] {
  const { residents } = registerOf(game);
  const today = residents.filter(({ lastSeen }) => !lastSeen || dayOf(lastSeen) === dayOf(now()));
  const madeUp = today.map(({ league, player, power }) => ({
    player,
    league: league?.leagueId ?? 0n,
    score: Math.round(STRENGTH * Math.sqrt(power)),
  }));
  const played = game.roles.map((role) => ({
    player: basePlayerOf(role),
    league: leagueOf(role.store),
    score: fightsWithBoss(role.store).damage,
  }));
  return bestFirst([...madeUp, ...played].filter(({ score }) => score));
}

/** A league has dealt what its members have. */
export function leaguesOn(game: GameServer): { readonly row: League; readonly score: number }[] {
  const fighters = fightersOn(game);
  const damageBy = ({ id }: League): number => fighters.reduce((sum, { league, score }) => sum + (league === id ? score : 0), 0);
  return bestFirst(leaguesOf(game).all.map((row) => ({ row, score: damageBy(row) })));
}
