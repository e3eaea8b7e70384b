import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import type { CmdBaseBuilding, CmdBaseBuildingLocation, CmdDecorateBuilding } from '../../../netProto/messages';
import { Game } from '../../Game';

/** Of a building or soldier. Rows of buildings have it in 64 bits, all else in 32. */
export type Id = number | bigint;

const SOLDIER_BUILDINGS = ['bingying', 'jixiegongchang', 'kongjunjidi'];

interface Placed {
  readonly refId: number;
  readonly cmdBaseBuildingLocation: CmdBaseBuildingLocation;
}

const isAt =
  (x: number, y: number) =>
  ({ cmdBaseBuildingLocation: cell }: Placed): boolean =>
    cell.x === x && cell.y === y;

// ---- Buildings and soldiers ----

export function getTlCmdBaseBuilding(): CmdBaseBuilding[] {
  return GameCacheMgr.instance.getValues('CmdBaseBuilding') ?? [];
}

export function getCmdBaseBuilding(id: Id): CmdBaseBuilding | undefined {
  return GameCacheMgr.instance.get('CmdBaseBuilding', id) ?? undefined;
}

export function getCmdBaseBuildingByRefId(refId: number): CmdBaseBuilding | undefined {
  return getTlCmdBaseBuilding().find((row) => row.refId === refId);
}

export function getCmdBaseBuildingByGridPos(x: number, y: number): CmdBaseBuilding | undefined {
  return getTlCmdBaseBuilding().findLast(isAt(x, y));
}

export function getBuildCountByRefId(refId: number, level?: number): number {
  return getTlCmdBaseBuilding().filter((row) => row.refId === refId && row.level === (level ?? row.level)).length;
}

export function getCmdBaseBuildingCountByType(refId: number): number {
  return getBuildCountByRefId(refId);
}

/** A relic. */
export function getBaozangBuildByRefId(refId: number): CmdBaseBuilding | undefined {
  return getTlCmdBaseBuilding().find((row) => row.refId === refId && row.level === 1);
}

// ---- Buildings by the keys of their kinds ----

export function getBaseBuildingRefIdByKey(key: string): number | undefined {
  return Game.RefMgr.RefBaseBuildingTypeKey.getData(key)?.id;
}

export function getTlCmdBaseBuildingByKey(key: string): CmdBaseBuilding[] {
  const refId = getBaseBuildingRefIdByKey(key);
  return getTlCmdBaseBuilding().filter((row) => row.refId === refId);
}

export function getBuildCountByKey(key: string, level?: number): number {
  return getTlCmdBaseBuildingByKey(key).filter((row) => row.level === (level ?? row.level)).length;
}

export function getCmdBaseBuildingByKey(key: string): CmdBaseBuilding | undefined {
  const refId = getBaseBuildingRefIdByKey(key);
  return refId === undefined ? undefined : getCmdBaseBuildingByRefId(refId);
}

/** Those that train soldiers. */
export function getTlCmdSodlierBuilding(): CmdBaseBuilding[] {
  return SOLDIER_BUILDINGS.flatMap((key) => getTlCmdBaseBuildingByKey(key));
}

/** Where soldiers are repaired. */
export function getMaintenanceFactoryCmdBaseBuilding(): CmdBaseBuilding | undefined {
  return getCmdBaseBuildingByKey('xiuligongchang');
}

export function getGemMineCmdBaseBuilding(): CmdBaseBuilding | undefined {
  return getCmdBaseBuildingByKey('baoshikuangchang');
}

export function getWarHallCmdBaseBuilding(): CmdBaseBuilding | undefined {
  return getCmdBaseBuildingByKey('zanzhengdating');
}

export function getFinancialCmdBaseBuilding(): CmdBaseBuilding | undefined {
  return getCmdBaseBuildingByKey('jinrongzhongxin');
}

/** The money tree. */
export function getYQSCmdBaseBuilding(): CmdBaseBuilding | undefined {
  return getCmdBaseBuildingByKey('yaoqianshu');
}

export function getBaseTowerCmdBaseBuilding(): CmdBaseBuilding | undefined {
  return getCmdBaseBuildingByKey('tongtianta');
}

export function getCmdBaseBuildingSoldierStore(): CmdBaseBuilding | undefined {
  return getCmdBaseBuildingByKey('junying');
}

// ---- Decorations ----

export function getTlCmdDecorateBuilding(): CmdDecorateBuilding[] {
  return GameCacheMgr.instance.getValues('CmdDecorateBuilding') ?? [];
}

export function getCmdDecorateBuilding(id: Id): CmdDecorateBuilding | undefined {
  return GameCacheMgr.instance.get('CmdDecorateBuilding', id) ?? undefined;
}

export function getCmdDecorateBuildingByGridPos(x: number, y: number): CmdDecorateBuilding | undefined {
  return getTlCmdDecorateBuilding().findLast(isAt(x, y));
}

export function getDecorateBuildingCntById(refId: number): number {
  return getTlCmdDecorateBuilding().filter((row) => row.refId === refId).length;
}
