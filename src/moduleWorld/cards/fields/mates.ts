import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';

/** Whether it is the player's league. Those without one have 0, and nothing in common. */
export const isMate = (leagueId: bigint): boolean =>
  leagueId > 0n && leagueId === GameCacheMgr.instance.get('CmdPlayerLeagueInfo')?.leagueId;
