import type { Role } from '../../accounts';
import { serverOf } from '../../center/servers';
import type { GameServer } from '../GameServer';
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

/** The same on a server to which he may have come as an enemy: both count their leagues from 1, so his is negative there. */
export const leagueOn = ({ id }: GameServer, { serverId, store }: Role): bigint =>
  serverId === id ? leagueOf(store) : -leagueOf(store);

/** Whether a player is in the league of somebody else, who may be an enemy. `league` may be negative, as above. */
export const isAlly = ({ serverId, store }: Role, other: bigint, league: bigint | undefined): boolean =>
  !!league && [league, -league].includes(leagueOf(store)) && serverOf(other).serverId === serverId;

/** Makes somebody a member, and tells nobody; `LeagueBook` does it as players see it. */
export const joinLeague = (store: Store, leagueLevel = 1, league: League = OAK): void =>
  void store.put(
    'CmdPlayerLeagueInfo',
    membership(league, leagueLevel, store.get('CmdPlayerLeagueInfo')?.leagueContribution ?? 0),
  );

/** Whether a gift waits for the player's first league. */
export const isInvited = (store: Store): boolean =>
  !store.get('CmdPlayerLeagueInfo')?.hasJoinLeague && store.get('CmdPlayer')!.level >= LEVEL;
