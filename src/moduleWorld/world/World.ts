import { clock } from '../../engine';
import { FW } from '../../framework/FW';
import { boot } from '../../framework/boot';
import { Task } from '../../framework/task/Task';
import type { Point } from '../../framework/utils/DiamondMap';
import { timed } from '../../framework/utils/timed';
import { Root } from '../../uikit';
import type { ViewAt } from '../../uikit';
import type { CmdWorldPoint } from '../../netProto/messages';
import { MapApp } from '../../script/base/ecs/MapApp';
import { switchedOn } from '../../script/base/ecs/switches';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import type { WorldView } from '../../script/controller/hud/WorldView';
import { Game } from '../../script/Game';
import type { EntityWorldBase } from './EntityWorldBase';
import { SystemWorldBuilding } from './system/building/SystemWorldBuilding';
import { SystemWorldCut } from './system/cut/SystemWorldCut';
import { SystemWorldDragonBoat } from './system/dragonBoat/SystemWorldDragonBoat';
import { SystemWorldMapForceGrid } from './system/forceGrid/SystemWorldMapForceGrid';
import { SystemWorldGrid } from './system/grid/SystemWorldGrid';
import { SystemWorldMarch } from './system/march/SystemWorldMarch';
import { SystemWorldScroll } from './system/scroll/SystemWorldScroll';
import { TileMap } from './tile/TileMap';
import { WorldRunningType } from './WorldRunningType';

/** In the order in which they run. Each can be switched off for testers. */
const SYSTEMS = [
  SystemWorldScroll,
  SystemWorldCut,
  SystemWorldGrid,
  SystemWorldBuilding,
  SystemWorldMarch,
  SystemWorldMapForceGrid,
  SystemWorldDragonBoat,
];

const MEADOW = 'ui://mainCity/组件_地图_草地';
const SKY = 'ui://world/组件_顶部环境效果_世界';

/** Frames between two looks whether what the player looks for has come into sight, and the milliseconds until that is given up. */
const LOOK = 10;
const SEARCH = 10_000;

declare module '../../script/controller/EventCenter' {
  interface Payloads {
    /** The player looks for what stands on this cell. */
    [EventCenterEventType.findWorldGxGy]: [gx: number, gy: number];
  }
}

interface Cell {
  readonly gx: number;
  readonly gy: number;
}

/** Columns and rows; the last ones lie outside. */
export interface VisibleRange {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** The one result of `getVisibleRange`. */
const visible: VisibleRange = { left: 0, top: 0, right: 0, bottom: 0 };

let current: World | undefined;

/** The map that all players share. It outlives its scene, which only shows and hides it. */
export class World extends MapApp<EntityWorldBase> implements WorldView {
  static override readonly __cname: string = 'World';

  static get instance(): World | undefined {
    return current;
  }

  static getOrCreate(): World {
    return (current ??= new World(World.getSystemList()));
  }

  static destroyWorld(): void {
    current?.destroy();
    current = undefined;
  }

  static getSystemList(): typeof SYSTEMS {
    return switchedOn(SYSTEMS);
  }

  tileMap!: TileMap;
  private meadow: ViewAt<typeof MEADOW> | undefined;
  private sky: ViewAt<typeof SKY> | undefined;

  /** What the player's last tap has hit; a drag hits nothing. */
  selectEntityId: string | undefined;
  runningType = WorldRunningType.default;
  isInit = false;
  /** The last place that the camera was sent to, if the player looks for what stands there. */
  private sought: Cell | undefined;

  protected get diamonds(): TileMap {
    return this.tileMap;
  }

  /** All of it may be seen. */
  get useWidth(): number {
    return this.mapWidth;
  }
  get useHeight(): number {
    return this.mapHight;
  }

  // ---- Its systems; testers may have switched one off ----

  get scroll(): SystemWorldScroll | undefined {
    return this.getSystem(SystemWorldScroll);
  }
  get grid(): SystemWorldGrid | undefined {
    return this.getSystem(SystemWorldGrid);
  }
  get building(): SystemWorldBuilding | undefined {
    return this.getSystem(SystemWorldBuilding);
  }
  get march(): SystemWorldMarch | undefined {
    return this.getSystem(SystemWorldMarch);
  }
  get forceGrid(): SystemWorldMapForceGrid | undefined {
    return this.getSystem(SystemWorldMapForceGrid);
  }
  get dragonBoat(): SystemWorldDragonBoat | undefined {
    return this.getSystem(SystemWorldDragonBoat);
  }

  // ---- Life ----

  async init(): Promise<void> {
    if (this.isInit) return;
    this.isInit = true;
    const views = FW.PackageMgr.addUIPackage('world');
    this.tileMap = await timed('World_tileMapInfo', () => TileMap.getOrCreate());
    await views;
    // The player may leave before his world is there
    if (this.destroyed) return;
    this.mapWidth = this.tileMap.mapWidth;
    this.mapHight = this.tileMap.mapHeight;
    this.createComs();
    void this.loadMeadow();
    this.sky = FW.PackageMgr.getOrCreateCom2(SKY);
    this.sky?.toFullCenterParent(this.uiCom!);
    this.uiCom!.touchable = false;
    await timed('World_systemList_init', () => this.initSystem());
    if (!this.destroyed) this.addToParent(Root.instance, true);
  }

  /** Grass that shows while the ground is on its way. */
  private async loadMeadow(): Promise<void> {
    const meadow = await FW.PackageMgr.getOrCreateCom(MEADOW);
    if (!meadow) return;
    if (this.destroyed) FW.PackageMgr.returnToPool2(meadow);
    else (this.meadow = meadow).toFullCenterParent(this.mapDiCom);
  }

  override destroy(): void {
    clock.clearAll(this);
    super.destroy();
    for (const view of [this.meadow, this.sky]) if (view) FW.PackageMgr.returnToPool2(view);
    this.destroyCom();
    this.isInit = false;
  }

  // ---- Frames ----

  override updateFrameLoop(): void {
    if (this.sky) this.sky.visible = !boot.___stop_piaoxue;
    this.defaultPipline();
    this.runningType = WorldRunningType.default;
  }

  // ---- Camera ----

  /** With `find`, what stands there is marked and tells about itself. */
  cameraAtGridPos(gx: number, gy: number, find = false): void {
    const { x, y } = this.getMapPosByGridPos(gx, gy);
    this.cameraAtMapPos(x, y);
    this.march?.setFollowMarchId();
    this.sought = find ? { gx, gy } : undefined;
    if (this.sought) void this.search(this.sought);
  }

  /** News of things comes from the server, and their pictures after them. Clouds may still lie over the map. */
  private async search(cell: Cell): Promise<void> {
    const { gx, gy } = cell;
    const isLeft = (): boolean => this.destroyed || !Game.onWorld || this.sought !== cell;
    const isSeen = (): boolean => !!this.building?.getSubBuild(gx, gy)?.buildFace && FW.GamePanelMgr.isNoPanel();
    await Task.instance.waitUntil(() => isLeft() || isSeen(), this, LOOK, SEARCH);
    if (!isLeft()) Game.dispatchEvent(EventCenterEventType.findWorldGxGy, gx, gy);
  }

  /** Offers to build there what belongs to the player's league, in the zone of a row. */
  ctreateWroldBuild(gx: number, gy: number, worldType: number, zone: { readonly id: number }): void {
    this.grid?.site.show(gx, gy, worldType, zone);
  }

  get worldScale(): number {
    return this.getScale();
  }
  get worldX(): number {
    return this.getStageXYByMapXY(0, 0).x;
  }
  get worldY(): number {
    return this.getStageXYByMapXY(0, 0).y;
  }

  // ---- Positions ----

  get myPoint(): CmdWorldPoint | undefined {
    return Game.ModelMgr.ModelWorldItem.getMyWorldItem()?.getCmdWorldPoint();
  }

  getMapPosByGridPos(gx: number, gy: number): Readonly<Point> {
    return this.tileMap.getMapPosByGridPos(gx, gy);
  }

  /** The middle of what stands there, by its first cell. */
  getBuildingCenterPos(gx: number, gy: number, worldType: number): Readonly<Point> {
    const { range = 1 } = Game.RefMgr.RefWorldType.getData(worldType) ?? {};
    return this.tileMap.getGridRectCenterMapPos(gx, gy, range, range);
  }

  /** The cells on the screen and so many beyond each side of it. */
  getVisibleRange(columns: number, rows: number): Readonly<VisibleRange> {
    const { width, height } = this.stageCom!;
    const { gridWidthCount, gridHeightCount } = this.tileMap;
    const first = this.getGridPosByStagePos(0, 0);
    visible.left = Math.max(first.x - columns, 0);
    visible.top = Math.max(first.y - rows, 0);
    const last = this.getGridPosByStagePos(width, height);
    visible.right = Math.min(last.x + 1 + columns, gridWidthCount);
    visible.bottom = Math.min(last.y + 1 + rows, gridHeightCount);
    return visible;
  }
}
