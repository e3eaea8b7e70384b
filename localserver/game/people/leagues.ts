import { levelFor } from '../player/functions';
import type { Store } from '../Store';

export interface League {
  readonly id: bigint;
  readonly name: string;
  readonly code: string;
  readonly icon: string;
  /** Of its land on the map. */
  readonly color: number;
}

export const LEADER = 5;
export const MOST_MEMBERS = 50;

/** Level of players from which on there are leagues for them. */
export const LEVEL = levelFor('league');

/** It takes in everybody. */
export const OAK: League = { id: 1n, name: 'Oak League', code: 'OAK', icon: 'badges/oak.webp', color: 4 };

/** Those that each server has from the start. */
export const LEAGUES: readonly League[] = [
  OAK,
  { id: 2n, name: 'Salt and Sail', code: 'SALT', icon: 'badges/anchor.webp', color: 5 },
  { id: 3n, name: 'The Night Watch', code: 'OWL', icon: 'badges/moon.webp', color: 6 },
  { id: 4n, name: 'Bakers of the North', code: 'BUN', icon: 'badges/hammer.webp', color: 7 },
  { id: 5n, name: 'Iron Geese', code: 'HONK', icon: 'badges/goose.webp', color: 8 },
  { id: 6n, name: 'Morning Star', code: 'STAR', icon: 'badges/star.webp', color: 1 },
  { id: 7n, name: 'Rose Garden', code: 'ROSE', icon: 'badges/rose.webp', color: 2 },
  { id: 8n, name: 'Lantern Folk', code: 'LAMP', icon: 'badges/sun.webp', color: 3 },
];

/** What is told of a player in a league. */
export const membership = ({ code, id: leagueId, name: leagueName }: League, leagueLevel: number, leagueContribution = 0) => ({
  leagueId,
  code,
  leagueName,
  leagueLevel,
  leagueContribution,
  hasJoinLeague: true,
});

/** That of a player, or 0. */
export const leagueOf = (store: Store): bigint => store.get('CmdPlayerLeagueInfo')?.leagueId ?? 0n;

export const joinLeague = (store: Store, leagueLevel = 1): void =>
  void store.put('CmdPlayerLeagueInfo', membership(OAK, leagueLevel));

/** Whether a gift waits for the player's first league. */
export const isInvited = (store: Store): boolean =>
  !store.get('CmdPlayerLeagueInfo')?.hasJoinLeague && store.get('CmdPlayer')!.level >= LEVEL;
