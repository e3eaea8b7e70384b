/*
 * Finds the city's buildings, soldiers and decorations in the game cache by id, cell, refId or
 * kind key. It keeps no rows itself: each call searches what the cache holds at that moment. Kind
 * keys are first turned into a refId through a reference table, and rows are then compared by that
 * number. Absent lists come back empty and absent rows as undefined, so the subclasses need not
 * check for null.
 */
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import type { CmdBaseBuilding, CmdBaseBuildingLocation, CmdDecorateBuilding } from '../../../netProto/messages';
import { Game } from '../../Game';
import { ModelImpl } from '../ModelImpl';

/** Of a building or soldier. Rows of buildings have it in 64 bits, all else in 32. */
export type Id = number | bigint;

/**
 * Their order is that of getTlCmdSodlierBuilding, and so the order in which finished soldiers are
 * claimed.
 */
const SOLDIER_BUILDINGS = ['bingying', 'jixiegongchang', 'kongjunjidi'];

interface Placed {
  readonly refId: number;
  readonly cmdBaseBuildingLocation: CmdBaseBuildingLocation;
}

/**
 * Takes the cell first and returns the test for findLast. Only the stored cell matches, not others
 * that the thing may cover.
 */
const isAt =
  (x: number, y: number) =>
  ({ cmdBaseBuildingLocation: cell }: Placed): boolean =>
    cell.x === x && cell.y === y;

/** What stands in the player's city: buildings, soldiers and decorations. */
export abstract class CityRows extends ModelImpl {
  static override readonly __cname: string = 'CityRows';

  /** Seconds of the server. */
  protected get now(): number {
    // While the server's time is unknown this is 0, so time elapsed since a real start comes out
    // negative and nothing looks finished.
    return Game.ModelMgr.ModelTime.serverTime ?? 0;
  }

  // ---- Buildings and soldiers ----

  getTlCmdBaseBuilding(): CmdBaseBuilding[] {
    return GameCacheMgr.instance.getValues('CmdBaseBuilding') ?? [];
  }

  getCmdBaseBuilding(id: Id): CmdBaseBuilding | undefined {
    return GameCacheMgr.instance.get('CmdBaseBuilding', id) ?? undefined;
  }

  getCmdBaseBuildingByRefId(refId: number): CmdBaseBuilding | undefined {
    return this.getTlCmdBaseBuilding().find((row) => row.refId === refId);
  }

  getCmdBaseBuildingByGridPos(x: number, y: number): CmdBaseBuilding | undefined {
    // If rows share a cell, the last one in the cache wins. Everything in a soldier store has the
    // cell -1, -1, so asking for that finds merely one of them.
    return this.getTlCmdBaseBuilding().findLast(isAt(x, y));
  }

  getBuildCountByRefId(refId: number, level?: number): number {
    // Without a level each row is compared with its own, so all pass: levels 1, 1 and 2 count 3,
    // but 2 when level 1 is asked for.
    return this.getTlCmdBaseBuilding().filter((row) => row.refId === refId && row.level === (level ?? row.level)).length;
  }

  getCmdBaseBuildingCountByType(refId: number): number {
    return this.getBuildCountByRefId(refId);
  }

  /** A relic. */
  getBaozangBuildByRefId(refId: number): CmdBaseBuilding | undefined {
    return this.getTlCmdBaseBuilding().find((row) => row.refId === refId && row.level === 1);
  }

  // ---- Buildings by the keys of their kinds ----

  getBaseBuildingRefIdByKey(key: string): number | undefined {
    return Game.RefMgr.RefBaseBuildingTypeKey.getData(key)?.id;
  }

  getTlCmdBaseBuildingByKey(key: string): CmdBaseBuilding[] {
    const refId = this.getBaseBuildingRefIdByKey(key);
    // An unknown key gives undefined, which equals no refId, hence an empty list. The filter makes
    // a new array, and callers rely on that: CityWork sorts the dwellings in place.
    return this.getTlCmdBaseBuilding().filter((row) => row.refId === refId);
  }

  getBuildCountByKey(key: string, level?: number): number {
    return this.getTlCmdBaseBuildingByKey(key).filter((row) => row.level === (level ?? row.level)).length;
  }

  getCmdBaseBuildingByKey(key: string): CmdBaseBuilding | undefined {
    const refId = this.getBaseBuildingRefIdByKey(key);
    // If there are several of the kind, this is the first in the cache.
    return refId === undefined ? undefined : this.getCmdBaseBuildingByRefId(refId);
  }

  /** Those that train soldiers. */
  getTlCmdSodlierBuilding(): CmdBaseBuilding[] {
    // Grouped by kind, not in the order of the cache.
    return SOLDIER_BUILDINGS.flatMap((key) => this.getTlCmdBaseBuildingByKey(key));
  }

  /** Where soldiers are repaired. */
  getMaintenanceFactoryCmdBaseBuilding(): CmdBaseBuilding | undefined {
    return this.getCmdBaseBuildingByKey('xiuligongchang');
  }

  getGemMineCmdBaseBuilding(): CmdBaseBuilding | undefined {
    return this.getCmdBaseBuildingByKey('baoshikuangchang');
  }

  getWarHallCmdBaseBuilding(): CmdBaseBuilding | undefined {
    return this.getCmdBaseBuildingByKey('zanzhengdating');
  }

  getFinancialCmdBaseBuilding(): CmdBaseBuilding | undefined {
    return this.getCmdBaseBuildingByKey('jinrongzhongxin');
  }

  /** The money tree. */
  getYQSCmdBaseBuilding(): CmdBaseBuilding | undefined {
    return this.getCmdBaseBuildingByKey('yaoqianshu');
  }

  getBaseTowerCmdBaseBuilding(): CmdBaseBuilding | undefined {
    return this.getCmdBaseBuildingByKey('tongtianta');
  }

  getCmdBaseBuildingSoldierStore(): CmdBaseBuilding | undefined {
    return this.getCmdBaseBuildingByKey('junying');
  }

  // ---- Decorations ----

  getTlCmdDecorateBuilding(): CmdDecorateBuilding[] {
    return GameCacheMgr.instance.getValues('CmdDecorateBuilding') ?? [];
  }

  getCmdDecorateBuilding(id: Id): CmdDecorateBuilding | undefined {
    // Decorations have a cache of their own; the id of a building must not be looked up here.
    return GameCacheMgr.instance.get('CmdDecorateBuilding', id) ?? undefined;
  }

  getCmdDecorateBuildingByGridPos(x: number, y: number): CmdDecorateBuilding | undefined {
    return this.getTlCmdDecorateBuilding().findLast(isAt(x, y));
  }

  getDecorateBuildingCntById(refId: number): number {
    return this.getTlCmdDecorateBuilding().filter((row) => row.refId === refId).length;
  }
}
