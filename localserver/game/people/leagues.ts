import type { CmdLeagueInfo } from '../../../src/netProto/messages';
import type { Sent } from '../../../src/script/net/messages';
import type { Role } from '../../people';
import { levelFor } from '../player/functions';
import type { GameServer } from '../GameServer';
import { basePlayerOf } from './speakers';
import type { Store } from '../Store';
import { NEIGHBOURS } from './talk';

const LEADER = 5;

/** Level of players from which on there are leagues for them. */
const LEVEL = levelFor('league');

/** Each server has one league from the start, which takes in everybody. */
export const OAK = { id: 1n, name: 'Oak League', code: 'OAK', icon: 'badges/oak.webp', color: 4, maxMemberNum: 50 };

/** That of a player, or 0. */
export const leagueOf = (store: Store): bigint => store.get('CmdPlayerLeagueInfo')?.leagueId ?? 0n;

const membersOf = ({ roles }: GameServer): Role[] => roles.filter(({ store }) => leagueOf(store) === OAK.id);

/** Whoever comes with the highest rank leads it; until then a neighbour does. */
export function leagueInfo(game: GameServer): Sent<CmdLeagueInfo> {
  const members = membersOf(game);
  const leader = members.find(({ store }) => store.get('CmdPlayerLeagueInfo')!.leagueLevel === LEADER);
  const fightPower = members.reduce((sum, { store }) => sum + Number(store.get('CmdPlayer')!.fightPower), 0);
  return {
    ...OAK,
    recruitType: true,
    levelLimit: LEVEL,
    memberNum: members.length + NEIGHBOURS.length,
    leaderPlayer: leader ? basePlayerOf(leader) : NEIGHBOURS[0],
    fightPower: String(fightPower),
  };
}

export const hasRoom = (game: GameServer): boolean => membersOf(game).length + NEIGHBOURS.length < OAK.maxMemberNum;

export function joinLeague(store: Store, leagueLevel = 1): void {
  const { id: leagueId, code, name: leagueName } = OAK;
  store.put('CmdPlayerLeagueInfo', { leagueId, code, leagueName, leagueLevel, leagueContribution: 0, hasJoinLeague: true });
}

/** Whether a gift waits for the player's first league. */
export const isInvited = (store: Store): boolean =>
  !store.get('CmdPlayerLeagueInfo')?.hasJoinLeague && store.get('CmdPlayer')!.level >= LEVEL;
