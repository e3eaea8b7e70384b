import type { Role } from '../../accounts';
import { levelFor } from '../player/functions';
import type { Store } from '../Store';

export interface League {
  readonly id: bigint;
  readonly name: string;
  readonly code: string;
  readonly icon: string;
  /** Of its land on the map. */
  readonly color: number;
  /** Takes in everybody; others ask their members first. */
  readonly recruitType: boolean;
  /** Of players who can join. */
  readonly levelLimit: number;
  /** What it says to others, and to its members. */
  readonly externalAnnoucement: string;
  readonly internalAnnoucement: string;
}

export const LEADER = 5;
export const MOST_MEMBERS = 50;

/** Level of players from which on there are leagues for them. */
export const LEVEL = levelFor('league');

const others = { recruitType: false, levelLimit: LEVEL, internalAnnoucement: '' };

/** The league of the neighbours. Newcomers find it first. */
export const OAK: League = {
  id: 1n,
  name: 'Oak League',
  code: 'OAK',
  icon: 'badges/oak.webp',
  color: 4,
  recruitType: true,
  levelLimit: LEVEL,
  externalAnnoucement: 'Good neighbours, warm soup, sharp swords. Everybody is welcome.',
  internalAnnoucement:
    'Help whoever asks for it, and donate a little each day.\nRallies against large beasts start in the evening: join them!',
};

/** Those that each server has from the start. */
export const LEAGUES: readonly League[] = [
  OAK,
  {
    ...others,
    id: 2n,
    name: 'Salt and Sail',
    code: 'SEA',
    icon: 'badges/anchor.webp',
    color: 5,
    recruitType: true,
    externalAnnoucement: 'We go where the wind goes.',
  },
  {
    ...others,
    id: 3n,
    name: 'The Night Watch',
    code: 'OWL',
    icon: 'badges/moon.webp',
    color: 6,
    externalAnnoucement: 'Awake while you sleep. Tell us why you want to join.',
  },
  {
    ...others,
    id: 4n,
    name: 'Bakers of the North',
    code: 'BUN',
    icon: 'badges/hammer.webp',
    color: 7,
    recruitType: true,
    externalAnnoucement: 'Bread first, then war.',
  },
  {
    ...others,
    id: 5n,
    name: 'Iron Geese',
    code: 'HNK',
    icon: 'badges/goose.webp',
    color: 8,
    externalAnnoucement: 'Small, loud and never alone.',
  },
  {
    ...others,
    id: 6n,
    name: 'Morning Star',
    code: 'DAY',
    icon: 'badges/star.webp',
    color: 1,
    externalAnnoucement: 'For those who rise early and stay long.',
  },
  {
    ...others,
    id: 7n,
    name: 'Rose Garden',
    code: 'BUD',
    icon: 'badges/rose.webp',
    color: 2,
    recruitType: true,
    externalAnnoucement: 'We like it quiet. Our thorns keep it so.',
  },
  {
    ...others,
    id: 8n,
    name: 'Lantern Folk',
    code: 'LIT',
    icon: 'badges/sun.webp',
    color: 3,
    externalAnnoucement: 'No road is dark that we walk together.',
  },
];

/** How far the ids of one server's leagues are from those of the next: enemies meet on the map. */
const APART = 1_000_000n;

export const leagueIdOn = (serverId: number, id: bigint): bigint => id + APART * BigInt(serverId - 1);

/** One of the leagues above as a server has it. */
export const leagueOn = (serverId: number, league: League): League => ({ ...league, id: leagueIdOn(serverId, league.id) });

/** What is told of a player in a league. */
export const membership = (
  { code, id: leagueId, name: leagueName }: Pick<League, 'code' | 'id' | 'name'>,
  leagueLevel: number,
  leagueContribution = 0,
) => ({
  leagueId,
  code,
  leagueName,
  leagueLevel,
  leagueContribution,
  hasJoinLeague: true,
});

/** The same of whoever has none. */
export const NO_MEMBERSHIP = { leagueId: 0n, code: '', leagueName: '', leagueLevel: 0, tlCmdPlayerLeagueZoneInfo: [] };

/** That of a player, or 0. */
export const leagueOf = (store: Store): bigint => store.get('CmdPlayerLeagueInfo')?.leagueId ?? 0n;

/** Whether a player is in the league of somebody else. */
export const isAlly = ({ store }: Role, league: bigint | undefined): boolean => !!league && league === leagueOf(store);

/** Makes somebody a member, and tells nobody; `LeagueBook` does it as players see it. */
export const joinLeague = (store: Store, leagueLevel = 1, league: League = OAK): void =>
  void store.put(
    'CmdPlayerLeagueInfo',
    membership(league, leagueLevel, store.get('CmdPlayerLeagueInfo')?.leagueContribution ?? 0),
  );

/** Whether a gift waits for the player's first league. */
export const isInvited = (store: Store): boolean =>
  !store.get('CmdPlayerLeagueInfo')?.hasJoinLeague && store.get('CmdPlayer')!.level >= LEVEL;
