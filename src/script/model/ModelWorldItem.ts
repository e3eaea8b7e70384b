/* oxlint-disable typescript/no-unsafe-declaration-merging -- the constructor takes over what the themes have */
import { only } from '../../framework/base/only';
import type { CmdWorldJungleNpcExtend, CmdWorldPoint } from '../../netProto/messages';
import { footprint, rangeId } from '../controller/worldCommon/footprint';
import { bigTypeKey, isJungle, readExtension, WorldItem } from '../controller/worldCommon/WorldItem';
import { Game } from '../Game';
import * as looks from './world/looks';
import { ModelImpl } from './ModelImpl';

type Looks = typeof looks;

/** First column and row, then the last ones. */
export type SelectRange = readonly [minX: number, minY: number, maxX: number, maxY: number];

/** A monster that only this player sees. */
const isPrivate = (point: CmdWorldPoint): boolean =>
  isJungle(point.worldType) &&
  Game.ModelMgr.ModelWorldExporer.isSearchWorldJungleVirtual() &&
  ((readExtension(point) as CmdWorldJungleNpcExtend | null)?.playerId ?? 0n) > 0n;

/** Whether it is the same thing, which has only changed. */
const isSame = (one: CmdWorldPoint, other: CmdWorldPoint): boolean =>
  one.id === other.id && bigTypeKey(one.worldType) === bigTypeKey(other.worldType);

/**
 * What stands on the map of the world around the camera, by the ids of the cells where it begins. Monsters that only the
 * player sees lie beside the rest, and may share a cell with it.
 */
export class ModelWorldItem extends ModelImpl {
  static override readonly __cname: string = 'ModelWorldItem';

  static get instance(): ModelWorldItem {
    return only(ModelWorldItem);
  }

  private readonly map = new Map<number, WorldItem>();
  private readonly mapVirtual = new Map<number, WorldItem>();
  /** What covers each cell. */
  private readonly rangeMap = new Map<number, number>();
  private myId: bigint | undefined;
  private myWorldItem: WorldItem | undefined;
  private selectRange: SelectRange | undefined;
  /** Something has come, changed or gone since the map was last drawn. */
  isChageCmdPosint = false;

  constructor() {
    super();
    Object.assign(this, looks);
  }

  onExitGame(): void {
    this.clear();
    this.myWorldItem = undefined;
  }

  // ---- Filling and emptying ----

  setCmdWorldPoint(point: CmdWorldPoint): void {
    const { gridId } = point;
    const isVirtual = isPrivate(point);
    const map = isVirtual ? this.mapVirtual : this.map;
    let item = map.get(gridId);
    if (item && !isSame(item.getCmdWorldPoint(), point)) {
      this.removeCmdWorldPoint(gridId, isVirtual);
      item = undefined;
    }
    if (!item) {
      // It hides a private monster below it
      if (!isVirtual && this.mapVirtual.has(gridId)) Game.CtrlMgr.CtrlWorld?.removeGridEntityId(gridId);
      map.set(gridId, (item = new WorldItem()));
    }
    item.setCmdWorldPoint(point);
    if (point.id === this.myId) this.myWorldItem = item;
    const { length: former } = item.cells;
    this.unmark(item);
    this.mark(item);
    // On larger ground it has its middle elsewhere
    if (former && former !== item.cells.length) Game.CtrlMgr.CtrlWorld?.removeGridEntityId(gridId);
    this.isChageCmdPosint = true;
  }

  addCmdWorldPoints(points: readonly CmdWorldPoint[]): void {
    for (const point of points) this.setCmdWorldPoint(point);
  }

  /** These are all that stand in the area now. */
  clearAndAddCmdWorldPoints(points: readonly CmdWorldPoint[] | null | undefined): void {
    if (!points) return;
    this.addCmdWorldPoints(points);
    this.removeAllBut(new Set(points.map(({ gridId }) => gridId)));
    this.isChageCmdPosint = true;
  }

  /** The server tells of private monsters with long ids. */
  removeCmdWorldPoint(id: number | bigint, isVirtual = false): void {
    const gridId = Number(id);
    const [map, others] = isVirtual ? [this.mapVirtual, this.map] : [this.map, this.mapVirtual];
    const item = map.get(gridId);
    map.delete(gridId);
    if (item || !isVirtual) Game.CtrlMgr.CtrlWorld?.removeGridEntityId(gridId);
    if (!item) return;
    if (!isVirtual) Game.ModelMgr.ModelLeagueZoneInfo.removeLeagueZone(item);
    this.unmark(item);
    const other = others.get(gridId);
    if (other) this.mark(other);
    this.isChageCmdPosint = true;
  }

  clear(): void {
    this.removeAllBut(new Set());
    this.rangeMap.clear();
  }

  private removeAllBut(kept: ReadonlySet<number>): void {
    for (const gridId of this.map.keys()) if (!kept.has(gridId)) this.removeCmdWorldPoint(gridId);
    for (const gridId of this.mapVirtual.keys()) if (!kept.has(gridId)) this.removeCmdWorldPoint(gridId, true);
  }

  private mark(item: WorldItem): void {
    const { gridId, minX, minY } = item.getCmdWorldPoint();
    item.cells = footprint(minX, minY, this.getWorldItemSkinRange(item) ?? 0).map(({ gx, gy }) => rangeId(gx, gy));
    for (const cell of item.cells) this.rangeMap.set(cell, gridId);
  }

  /** Cells that something else covers by now stay. */
  private unmark(item: WorldItem): void {
    const { gridId } = item.getCmdWorldPoint();
    for (const cell of item.cells) if (this.rangeMap.get(cell) === gridId) this.rangeMap.delete(cell);
  }

  // ---- Looking up ----

  getWorldItem(gridId: number): WorldItem | undefined {
    return this.map.get(gridId);
  }

  getWorldItemVirtual(gridId: number): WorldItem | undefined {
    return this.mapVirtual.get(gridId);
  }

  getWorldItems(): Iterable<WorldItem> {
    return this.map.values();
  }

  getWorldItemsVirtual(): Iterable<WorldItem> {
    return this.mapVirtual.values();
  }

  getWorldItemByPlayerId(id: bigint): WorldItem | undefined {
    for (const item of this.map.values()) if (item.getCmdWorldPoint().id === id) return item;
    return undefined;
  }

  /** What covers a cell. */
  getWorldItemByRange(gx: number, gy: number): WorldItem | undefined {
    const gridId = this.rangeMap.get(rangeId(gx, gy));
    return gridId === undefined ? undefined : (this.map.get(gridId) ?? this.mapVirtual.get(gridId));
  }

  getRangeId(gx: number, gy: number): number {
    return rangeId(gx, gy);
  }

  // ---- The player ----

  setMyId(id: bigint): void {
    if (id !== this.myId) this.myWorldItem = undefined;
    this.myId = id;
  }

  /** His city, also while he looks elsewhere. */
  getMyWorldItem(): WorldItem | undefined {
    return this.myWorldItem;
  }

  /** The area that the server has told of last. */
  setSelectRange(range: SelectRange | undefined): void {
    this.selectRange = range;
  }

  getSelectRange(): SelectRange | undefined {
    return this.selectRange;
  }
}

export interface ModelWorldItem extends Looks {}

export const model = ModelWorldItem;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelWorldItem: ModelWorldItem;
  }
}
