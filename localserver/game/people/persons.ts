import type { CmdBasePlayer, CmdHero, CmdPlayerLeagueInfo } from '../../../src/netProto/messages';
import { sortBy } from '../../../src/script/utils/sortBy';
import type { Role } from '../../accounts';
import type { GameServer } from '../GameServer';
import { strongSince } from '../player/power';
import { basePlayerOf, worn } from './speakers';

/** Whoever lives on a server, as others know him. */
export interface Person {
  readonly player: CmdBasePlayer;
  /** Where his city stands, or 0 while he has none. */
  readonly zone: number;
  readonly league: CmdPlayerLeagueInfo | null;
  /** As `fightPower` of players. */
  readonly power: number;
  /** Since when, in seconds. */
  readonly strongSince: number;
  readonly flag: number;
  /** The best first. */
  readonly heroes: readonly CmdHero[];
  /** When he has left, in seconds, or 0 while he is there. */
  readonly lastSeen: number;
  /** The ornament of a kind that he uses, or 0. */
  wears(kind: string): number;
}

/** Somebody who plays here. */
export const personOf = (game: GameServer, role: Role): Person => {
  const { store } = role;
  const { fightPower, flag, worldZoneId: zone } = store.get('CmdPlayer')!;
  return {
    player: basePlayerOf(role),
    zone,
    league: store.get('CmdPlayerLeagueInfo') ?? null,
    power: Number(fightPower),
    strongSince: strongSince(store),
    flag,
    heroes: sortBy(store.rows('CmdHero'), ({ level, quality }) => [-quality, -level]),
    lastSeen: game.sessionOf(role) ? 0 : role.lastSeen,
    wears: (kind) => worn(store, kind),
  };
};
