import type { CmdWorldBattleFort, CmdWorldMajorCityLeague } from '../../netProto/messages';
import { isMyLeague, isSelf } from '../../script/controller/common/rows/players';
import { Game } from '../../script/Game';
import { serverNow } from '../../script/utils/serverCalendar';

// `status` of a record
export const HELD = 1;
export const RECOVERING = 2;

/** What the stronghold of a zone is like, if it has one. */
export function strongholdIn(zone: number) {
  const { majorCityType: type = 0, majorTypeLevel: level = 0 } = Game.RefMgr.RefWorldZone.getData(zone) ?? {};
  return type ? Game.RefMgr.RefMajorCityTypeNew.getData({ type, level }) : undefined;
}

type Stronghold = Pick<CmdWorldMajorCityLeague, 'cmdBasePlayer' | 'endTime' | 'leagueId' | 'status' | 'worldZoneId'>;

/** Whether the player may attack a major city by now. He helps to defend those of his league. */
export function checkCanAttackByCmd({ cmdBasePlayer, endTime, leagueId, status, worldZoneId }: Stronghold): boolean {
  const kind = strongholdIn(worldZoneId);
  const isOurs = !!cmdBasePlayer && (isSelf(cmdBasePlayer.id) || isMyLeague(leagueId));
  const isOpen = (status === HELD && !isOurs) || (status === RECOVERING && endTime <= serverNow());
  if (!kind || !isOpen || Game.ModelMgr.ModelPlayer.getCmdPlayer()!.level < kind.attackLevel) return false;
  return !kind.activeRecharge || (Game.ModelMgr.ModelRecharge.getCmdRecharge()?.activeStatus ?? 0) > 0;
}

type WarZone = Pick<CmdWorldMajorCityLeague, 'battle' | 'color' | 'worldZoneId'>;

interface War {
  readonly zones: readonly WarZone[];
  readonly forts: readonly CmdWorldBattleFort[];
  readonly ownServer: number;
  /** Of the zones that it holds. */
  readonly ownColor: number;
  zoneOfFort(type: number): number | undefined;
  neighboursOf(zone: number): readonly number[];
}

/** Zones that the player's server can attack in a war: those beside its own, and all that are fought for already. */
export function warTargets({ forts, neighboursOf, ownColor, ownServer, zoneOfFort, zones }: War): number[] {
  const fortZones = (isOwn: boolean): number[] =>
    forts.filter(({ serverId }) => serverId && (serverId === ownServer) === isOwn).flatMap(({ type }) => zoneOfFort(type) ?? []);
  const held = (isOwn: boolean): number[] => [
    ...zones.filter(({ color }) => (color === ownColor) === isOwn).map(({ worldZoneId }) => worldZoneId),
    ...fortZones(isOwn),
  ];
  const near = new Set(held(true).flatMap((zone) => neighboursOf(zone)));
  const foughtFor = zones.filter(({ battle }) => battle).map(({ worldZoneId }) => worldZoneId);
  return [...new Set([...held(false).filter((zone) => near.has(zone)), ...foughtFor])];
}
