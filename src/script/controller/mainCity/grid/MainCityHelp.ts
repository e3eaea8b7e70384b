/*
 * Decides where buildings, soldiers and decorations may stand on the grid of the main city, and
 * tells what lies under one that is dragged. A table from cells to plots is filled once in the
 * constructor; two Standing indexes tell which rows cover a cell. Questions about a whole thing
 * run a test over each cell it covers until one fails. Cache events mark an index as stale and
 * empty the set of refused cells, so both are worked out again when next asked. Several methods
 * answer with one reused object, so callers copy what they need before they ask again.
 */
import { BaseImpl } from '../../../../framework/base/BaseImpl';
import { EventType } from '../../../../framework/cache/GameCache';
import type { CacheEvents } from '../../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import type { EventProxy } from '../../../../framework/event/EventProxy';
import type { TileMapUtil } from '../../../../framework/utils/TileMapUtil';
import type { CmdBaseBuilding, CmdDecorateBuilding } from '../../../../netProto/messages';
import { Game } from '../../../Game';
import type { BaseMass } from '../../../ref/rows/town';
import type { ComMainCityBuilding } from '../com/ComMainCityBuilding';
import type { MainCity } from '../MainCity';
import { Standing } from './Standing';

interface Point {
  x: number;
  y: number;
}

export enum BuildingUnderType {
  default,
  /** Not on land of its kind. */
  notUseful,
  notOpen,
  aroundNotUse,
  otherBuilding,
  sameBuilding,
  idleGrid,
}

/** What lies under a dragged thing. */
export interface BuildingUnder {
  /**
   * The id and refId belong to the thing found. They stay undefined for notUseful, notOpen and
   * idleGrid.
   */
  underType: BuildingUnderType;
  id?: number;
  refId?: number;
  /** Both may share their ground. */
  otherCanMove?: boolean;
  /** From the middle of the dragged one to that of the nearest one found. */
  lastDistance?: number;
}

type Row = CmdBaseBuilding | CmdDecorateBuilding;
/** Asked for a cell that something covers or would cover; methods of the class serve, too. */
type CellTest = (this: MainCityHelp, gx: number, gy: number, refId: number, id: number) => boolean;

const { onAdd, onRemove, onUpdate } = EventType;

/**
 * What may stand where. Most of it runs in every frame of a drag or for many cells, so nothing is allocated. Points and records
 * are shared: the next call of the same kind writes over them.
 */
export class MainCityHelp extends BaseImpl {
  static override readonly __cname: string = 'MainCityHelp';

  /**
   * From the grid id of a cell to the plot that owns it. Cells without an entry belong to no plot,
   * so nothing can stand there.
   */
  private readonly masses = new Map<number, BaseMass>();
  private readonly buildings: Standing<CmdBaseBuilding>;
  private readonly decorations: Standing<CmdDecorateBuilding>;

  /** Cells that couldn't take something of this kind. */
  private readonly refused = new Set<number>();
  /**
   * The kind that the refused cells were tested for. Another kind has another size and needs other
   * land, so the set is worthless to it.
   */
  private refusedRefId = 0;
  /**
   * Each entry names the first cell, and the size that refId has decides how many more are taken.
   */
  private readonly reserved: { readonly refId: number; readonly x: number; readonly y: number }[] = [];

  /**
   * Written by each call of getBuildingXYCount, which isCovered and getBuildingCenterPos also use.
   * Whoever loops over a size must take x and y out first.
   */
  private readonly size: Point = { x: 1, y: 1 };
  private readonly under: BuildingUnder = { underType: BuildingUnderType.default };

  /**
   * The city must have its tileMapInfo by now, as both indexes and the table of plots are made
   * from it. The rows are passed as functions, so the caches are first read when somebody asks for
   * a cell.
   */
  constructor(protected readonly ecs: MainCity) {
    super();
    const { ModelBaseBuilding } = Game.ModelMgr;
    this.buildings = new Standing(this.map, () => ModelBaseBuilding.getTlCmdBaseBuilding());
    this.decorations = new Standing(this.map, () => ModelBaseBuilding.getTlCmdDecorateBuilding());
    this.findMasses();
    const caches = GameCacheMgr.instance;
    this.follow(caches.getCache('CmdBaseBuilding').eventProxy, this.buildings);
    this.follow(caches.getCache('CmdDecorateBuilding').eventProxy, this.decorations);
    // The base holds the list of open plots. When it grows, cells refused as closed may be
    // granted, but nothing has moved, so the indexes stay.
    caches.getCache('CmdBase').eventProxy.addListener(onUpdate, this, this.clearTmTempGrid);
  }

  private get map(): TileMapUtil {
    return this.ecs.tileMapInfo;
  }

  private follow<R extends Row>(events: EventProxy<CacheEvents<R, object>>, standing: Standing<R>): void {
    // Both steps belong together: a stale index would report things at their old cells, and an old
    // refusal would hide the ones that they left.
    const forget = (): void => {
      standing.forget();
      this.clearTmTempGrid();
    };
    events.addListener(onAdd, this, forget);
    events.addListener(onRemove, this, forget);
    // Most changes are about what happens in a building
    events.addListener(onUpdate, this, (_row: R, values: Readonly<Partial<R>>) => {
      // Only a new place or a new kind, which may differ in size, alters which cells are covered.
      // Other updates keep the index, which is costly to build as it goes through all rows.
      if (values.cmdBaseBuildingLocation || values.refId) forget();
    });
  }

  // ---- Plots ----

  private findMasses(): void {
    // Each plot spans massGridCountX by massGridCountY cells from its first one at (massX, massY).
    const { massGridCountX, massGridCountY } = Game.ModelMgr.ModelBaseMass;
    for (const { data } of Game.RefMgr.RefBaseMass.getTlRef())
      for (let x = 0; x < massGridCountX; x++)
        for (let y = 0; y < massGridCountY; y++) {
          const id = this.map.getGridIdByGridPos(data.massX + x, data.massY + y);
          // The first one of the table owns what two of them claim
          if (!this.masses.has(id)) this.masses.set(id, data);
        }
  }

  /**
   * All questions about land end here. Cells outside the map and those of no plot both give
   * undefined, which the callers treat as a refusal.
   */
  private massAt(gx: number, gy: number): BaseMass | undefined {
    return this.map.getIsGridPosValid(gx, gy) ? this.masses.get(this.map.getGridIdByGridPos(gx, gy)) : undefined;
  }

  getMassIdByGridPos(gx: number, gy: number): number | undefined {
    return this.massAt(gx, gy)?.id;
  }

  private isGridOpen(gx: number, gy: number): boolean {
    const mass = this.massAt(gx, gy);
    return !!mass && Game.ModelMgr.ModelBaseMass.isBaseMassOpen(mass.id);
  }

  /** Whether the land is of the kind that something needs. */
  isGridSameProperty(gx: number, gy: number, refId: number): boolean {
    // A kind of land of 0 fits any plot. Without a plot, or without data for refId, massType is
    // undefined and the answer is false, so even a thing that fits everywhere needs a plot below
    // it.
    const mass = this.massAt(gx, gy);
    const massType = mass && Game.RefMgr.getRefBuildingData(refId)?.massType;
    return massType === 0 || (massType !== undefined && massType === mass?.massType);
  }

  isGridUsefulAndOpenByGridPos(gx: number, gy: number, refId: number): boolean {
    return this.isGridSameProperty(gx, gy, refId) && this.isGridOpen(gx, gy);
  }

  isMapPosInMass(mapX: number, mapY: number, massX: number, massY: number): boolean {
    const { massGridCountX, massGridCountY } = Game.ModelMgr.ModelBaseMass;
    const { x, y } = this.map.getGridPosByMapPos(mapX, mapY);
    // The far edges are excluded: a plot at 53 that is 4 cells wide has 53 to 56, and 57 belongs
    // to its neighbour.
    return x >= massX && x < massX + massGridCountX && y >= massY && y < massY + massGridCountY;
  }

  /** The rectangle around its diamond. */
  getMassRect(massX: number, massY: number): Readonly<Point & { width: number; height: number }> {
    const { massGridCountX, massGridCountY } = Game.ModelMgr.ModelBaseMass;
    return this.map.getGridRect(massX, massY, massGridCountX, massGridCountY);
  }

  getMassCenterPos(massX: number, massY: number): Readonly<Point> {
    const { massGridCountX, massGridCountY } = Game.ModelMgr.ModelBaseMass;
    return this.map.getGridRectCenterMapPos(massX, massY, massGridCountX, massGridCountY);
  }

  // ---- The ground that something covers ----

  /** Its cells in both directions. */
  getBuildingXYCount(refId: number): Readonly<Point> {
    const goods = Game.RefMgr.RefGoods.getRef(refId);
    // Things without a row in the goods table, or without a range in it, count as a single cell.
    this.size.x = goods?.rangeX ?? 1;
    this.size.y = goods?.rangeY ?? 1;
    return this.size;
  }

  getBuildingCenterPos(gx: number, gy: number, refId: number): Readonly<Point> {
    const { x, y } = this.getBuildingXYCount(refId);
    return this.map.getGridRectCenterMapPos(gx, gy, x, y);
  }

  /**
   * The given cell is the first one, and the thing grows from it towards higher x and y: 2 by 2 at
   * (53, 31) also covers (53, 32), (54, 31) and (54, 32). x and y are copied before the loop
   * because tests may overwrite the shared size. The tests are passed as bare methods, hence the
   * call with this.
   */
  isBuildingGridPosEvery(refId: number, gx: number, gy: number, test: CellTest, id = 0): boolean {
    const { x, y } = this.getBuildingXYCount(refId);
    for (let i = 0; i < x; i++) for (let j = 0; j < y; j++) if (!test.call(this, gx + i, gy + j, refId, id)) return false;
    return true;
  }

  private isCovered(refId: number, x: number, y: number, gx: number, gy: number): boolean {
    const size = this.getBuildingXYCount(refId);
    return gx >= x && gx < x + size.x && gy >= y && gy < y + size.y;
  }

  // ---- What stands there ----

  /** A building or soldier. */
  getGridCmdBuilding(gx: number, gy: number): CmdBaseBuilding | undefined {
    // Standing puts the last row of the cache first, so this is the uppermost one where several
    // share a cell.
    return this.buildings.at(gx, gy)[0];
  }

  isGridHadBuilding(gx: number, gy: number): boolean {
    return !!this.getGridCmdBuilding(gx, gy) || this.decorations.at(gx, gy).length > 0;
  }

  isGridDecorateBuildingCanSet(gx: number, gy: number, refId: number): boolean {
    // Every decoration on the cell has to tolerate the new thing; a single one that doesn't is
    // enough to refuse.
    for (const row of this.decorations.at(gx, gy)) if (!Game.RefMgr.isBuildCanPut(refId, row.refId)) return false;
    return true;
  }

  // ---- New things ----

  private isGridCanCreate(gx: number, gy: number, refId: number): boolean {
    // Land comes first, then places that are promised but not yet in a cache, then what stands
    // there. Only the uppermost building is asked, but all decorations.
    if (!this.isGridUsefulAndOpenByGridPos(gx, gy, refId)) return false;
    if (this.isHaveTempBuilding(gx, gy) || this.isHaveTempBuildingSoldier(gx, gy)) return false;
    if (!this.isGridDecorateBuildingCanSet(gx, gy, refId)) return false;
    const building = this.getGridCmdBuilding(gx, gy);
    return !building || Game.RefMgr.isBuildCanPut(refId, building.refId);
  }

  private createTest(gx: number, gy: number, refId: number): boolean {
    if (this.isGridCanCreate(gx, gy, refId)) return true;
    // A cell that fails by itself can't be the first cell of this kind either, since a thing
    // always covers its first cell. So one failed test also answers a later question that begins
    // here.
    this.refused.add(this.keyOf(gx, gy));
    return false;
  }

  private keyOf(gx: number, gy: number): number {
    // Counts row by row: on a map 100 cells wide, (61, 31) becomes 3161.
    return gy * this.map.gridWidthCount + gx;
  }

  /**
   * Remembers refusals, never grants. If a 2 by 2 building at (61, 31) fails because of (62, 32),
   * both cells are noted, and a search that comes to either one next is answered without a test.
   * Whatever frees a cell must therefore empty the set, while taking a cell needs nothing.
   */
  isGridCanCreateBuilding(refId: number, gx: number, gy: number): boolean {
    if (refId !== this.refusedRefId) this.refused.clear();
    this.refusedRefId = refId;
    const key = this.keyOf(gx, gy);
    if (this.refused.has(key)) return false;
    if (this.isBuildingGridPosEvery(refId, gx, gy, this.createTest)) return true;
    this.refused.add(key);
    return false;
  }

  getCanCreateBuildingGridPosByMapPos(mapX: number, mapY: number, refId: number): Readonly<Point> | undefined {
    const cell = this.map.getGridPosByMapPos(mapX, mapY);
    return this.isGridCanCreateBuilding(refId, cell.x, cell.y) ? cell : undefined;
  }

  /** To be called when a cell has become free that no cache tells of, such as that of a building that was refused. */
  clearTmTempGrid(): void {
    this.refused.clear();
  }

  /** Keeps a place for what a request will bring. */
  pushTempBaseBuild(building: { readonly refId: number; readonly x: number; readonly y: number }): void {
    // The refused cells may stay, as a reservation only takes room away.
    this.reserved.push(building);
  }

  clearTempBaseBuild(): void {
    // Gives up all reservations at once. Their cells may have been refused meanwhile, so the set
    // has to go as well.
    this.reserved.length = 0;
    this.clearTmTempGrid();
  }

  private isHaveTempBuildingSoldier(gx: number, gy: number): boolean {
    for (const { refId, x, y } of this.reserved) if (this.isCovered(refId, x, y, gx, gy)) return true;
    return false;
  }

  /** Something that was placed there hasn't been granted yet. */
  private isHaveTempBuilding(gx: number, gy: number): boolean {
    // These things are in no cache yet, so the indexes don't know them. Most questions end at the
    // size check.
    const pending = this.ecs.createBuildingAin?.getBuildingAniDataMapList();
    if (!pending?.size) return false;
    for (const each of pending.values()) if (this.isCovered(each.refId, each.gx, each.gy, gx, gy)) return true;
    return false;
  }

  // ---- Moved things ----

  private isGridCanMove(gx: number, gy: number, refId: number, id: number): boolean {
    // Unlike the test for new things, this one ignores reservations and pending buildings.
    if (!this.isGridUsefulAndOpenByGridPos(gx, gy, refId)) return false;
    const isDecoration = Game.RefMgr.RefGoods.isBuildDecorate(refId);
    const building = this.getGridCmdBuilding(gx, gy);
    // A building may overlap the ground it stands on now. Ids are compared only within the table
    // of the dragged thing, so a decoration with the same number isn't taken for it.
    if (building && !isDecoration && Number(building.id) === id) return true;
    if (building && !Game.RefMgr.isBuildCanPut(refId, building.refId)) return false;
    for (const row of this.decorations.at(gx, gy)) {
      // Rows come from the top down, so those above its own have been checked already, and what
      // lies below it was accepted when it was placed.
      if (isDecoration && row.id === id) return true;
      if (!Game.RefMgr.isBuildCanPut(refId, row.refId)) return false;
    }
    return true;
  }

  /** Whether something stands there already, with any of its cells. */
  private isBuildOnGrid(gx: number, gy: number, refId: number, id: number): boolean {
    const { ModelBaseBuilding } = Game.ModelMgr;
    const building = ModelBaseBuilding.getCmdBaseBuilding(id);
    // The id is looked up among the buildings first. If the row there is missing or of another
    // kind, the id must mean a decoration.
    const row: Row | undefined = building?.refId === refId ? building : ModelBaseBuilding.getCmdDecorateBuilding(id);
    if (row?.refId !== refId) return false;
    const { x, y } = row.cmdBaseBuildingLocation;
    // Only the first cell of the new place is tested against the old ground, not the whole size.
    return this.isCovered(refId, x, y, gx, gy) && this.isGridUsefulAndOpenByGridPos(gx, gy, refId);
  }

  isGridCanMoveBuilding1(gx: number, gy: number, refId: number, id: number): boolean {
    return this.isBuildingGridPosEvery(refId, gx, gy, this.isGridCanMove, id);
  }

  /** A place that begins on its own ground is always granted here. */
  getCanMoveBuildingGridPosByMapPos(mapX: number, mapY: number, refId: number, id: number): Readonly<Point> | undefined {
    const cell = this.map.getGridPosByMapPos(mapX, mapY);
    const { x, y } = cell;
    return this.isBuildOnGrid(x, y, refId, id) || this.isGridCanMoveBuilding1(x, y, refId, id) ? cell : undefined;
  }

  // ---- Drags ----

  getBuildingUnderInfo(com: ComMainCityBuilding): Readonly<BuildingUnder> {
    const { under } = this;
    // The record is reused, and later steps write just the fields they have found. Without the
    // reset, an idle cell would still show the id of the thing before.
    under.id = under.refId = under.otherCanMove = under.lastDistance = undefined;
    const { x, y } = this.map.getGridPosByMapPos(com.topMapX, com.topMapY);
    under.underType = this.typeUnder(com, x, y);
    return under;
  }

  /**
   * The order decides: wrong land, closed land, an equal partner, then anything else in the way.
   * An equal one wins over the others, even if one of those is nearer.
   */
  private typeUnder(com: ComMainCityBuilding, gx: number, gy: number): BuildingUnderType {
    const { refId } = com;
    if (!this.isBuildingGridPosEvery(refId, gx, gy, this.isGridSameProperty)) return BuildingUnderType.notUseful;
    if (!this.isBuildingGridPosEvery(refId, gx, gy, this.isGridOpen)) return BuildingUnderType.notOpen;
    const isDecoration = Game.RefMgr.RefGoods.isBuildDecorate(refId);
    const same = this.nearest(com, gx, gy, isDecoration ? this.decorations : this.buildings, true);
    if (same) {
      this.note(same);
      const { ModelBaseBuilding } = Game.ModelMgr;
      // A damaged or awaited building is equal but can't take part now, so it is reported as
      // another one, with otherCanMove left undefined.
      const isBusy =
        !isDecoration && (ModelBaseBuilding.isBuildingDamageIng(same.id) || ModelBaseBuilding.isAwaitBuidle(same.id));
      return isBusy ? BuildingUnderType.otherBuilding : BuildingUnderType.sameBuilding;
    }
    const other = this.nearest(com, gx, gy, this.buildings, false);
    const blocking = this.blocking(com, gx, gy, isDecoration);
    // A decoration that refuses to share goes before the nearest building, since it rules the
    // place out whatever that building allows. Decorations that do share aren't reported, and the
    // ground counts as idle.
    const found = blocking ?? other;
    if (!found) return BuildingUnderType.idleGrid;
    this.note(found);
    this.under.otherCanMove = !blocking && Game.RefMgr.isBuildCanPut(refId, found.refId);
    return BuildingUnderType.otherBuilding;
  }

  private note({ id, refId }: Row): void {
    this.under.id = Number(id);
    this.under.refId = refId;
  }

  /** The uppermost one of each cell counts: either those that are equal to the dragged one, or those that aren't. */
  private nearest(com: ComMainCityBuilding, gx: number, gy: number, standing: Standing<Row>, isEqual: boolean): Row | undefined {
    // Copied, because getBuildingCenterPos in the loop overwrites the shared size.
    const { x, y } = this.getBuildingXYCount(com.refId);
    let nearest: Row | undefined;
    let least = Infinity;
    for (let i = 0; i < x; i++)
      for (let j = 0; j < y; j++) {
        const row = standing.at(gx + i, gy + j)[0];
        // When others are wanted, this also leaves out the dragged thing itself, as its own row
        // has its kind and level. When equal ones are wanted, the next line has to do that by id.
        if (!row || (row.refId === com.refId && row.level === com.level) !== isEqual) continue;
        if (isEqual && Number(row.id) === com.id) continue;
        const cell = row.cmdBaseBuildingLocation;
        const middle = this.getBuildingCenterPos(cell.x, cell.y, row.refId);
        const distance = Math.hypot(middle.x - com.x, middle.y - com.y);
        // A row that covers several of the cells comes up again with the same distance and is
        // passed over. Of two at equal distance the first one stays.
        if (distance >= least) continue;
        least = this.under.lastDistance = distance;
        nearest = row;
      }
    return nearest;
  }

  /** A decoration that leaves no room for the dragged one. */
  private blocking(com: ComMainCityBuilding, gx: number, gy: number, isDecoration: boolean): CmdDecorateBuilding | undefined {
    const { x, y } = this.getBuildingXYCount(com.refId);
    let blocking: CmdDecorateBuilding | undefined;
    for (let i = 0; i < x; i++)
      for (let j = 0; j < y; j++)
        for (const row of this.decorations.at(gx + i, gy + j)) {
          if ((isDecoration && row.id === com.id) || Game.RefMgr.isBuildCanPut(com.refId, row.refId)) continue;
          blocking = row;
          // Leaves just the rows of this cell. The loop over the cells goes on, so a later cell
          // with a blocking decoration replaces the earlier one.
          break;
        }
    return blocking;
  }

  /** Buildings and soldiers may change places with others of their size. */
  isBuildingSwap(refId: number, under: number | undefined): boolean {
    const { RefBaseBuildingType, RefGoods } = Game.RefMgr;
    if (under === undefined || RefGoods.isBuildDecorate(refId) || RefGoods.isBuildDecorate(under)) return false;
    // Comes before the next check, so two of that special kind can change places with each other,
    // though no other kind can push one away.
    if (refId === under) return true;
    if (RefBaseBuildingType.get(under, false)?.isShoushangdejulong()) return false;
    const [one, other] = [RefGoods.getRef(refId), RefGoods.getRef(under)];
    return !!one && !!other && one.rangeX === other.rangeX && one.rangeY === other.rangeY;
  }
}
