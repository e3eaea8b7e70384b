import { guarded, storage } from '../../../engine';
import { FW } from '../../../framework/FW';
import { PackageMgr } from '../../../framework/packages/PackageMgr';
import { TileMapUtil } from '../../../framework/utils/TileMapUtil';
import { timed } from '../../../framework/utils/timed';
import { Component, Root } from '../../../uikit';
import type { ViewAt } from '../../../uikit';
import { ECSApp } from '../../base/ecs/ECSApp';
import { Game } from '../../Game';
import type { TimeChange } from '../../ref/rows/tasks';
import type { EntityMainCityBase } from './EntityMainCityBase';
import { Creation } from './grid/Creation';
import { FreeCells } from './grid/FreeCells';
import { MainCityHelp } from './grid/MainCityHelp';
import { MergeGroups } from './grid/MergeGroups';
import { MainCityRunningType } from './MainCityRunningType';
import { SystemMainCityBaseMass } from './system/baseMass/SystemMainCityBaseMass';
import { SystemMainCityBuilding } from './system/building/SystemMainCityBuilding';
import { SystemCreateBuilding } from './system/createBuilding/SystemCreateBuilding';
import { SystemCreateBuildingAin } from './system/createBuilding/SystemCreateBuildingAin';
import { SystemMainCityGridUseTip } from './system/hints/SystemMainCityGridUseTip';
import { SystemMainCityGuideArrow } from './system/hints/SystemMainCityGuideArrow';
import { SystemMainCityGuideFinger } from './system/hints/SystemMainCityGuideFinger';
import { SystemMainCityCut } from './system/map/SystemMainCityCut';
import { SystemMainCityMap } from './system/map/SystemMainCityMap';
import { SystemMainCityNpc } from './system/npc/SystemMainCityNpc';
import { SystemMainCityScroll } from './system/scroll/SystemMainCityScroll';

interface Point {
  x: number;
  y: number;
}

export interface Rect extends Point {
  width: number;
  height: number;
}

/** In the order in which they run. Each can be switched off for testers. */
const SYSTEMS = [
  SystemMainCityScroll,
  SystemMainCityCut,
  SystemMainCityMap,
  SystemCreateBuilding,
  SystemCreateBuildingAin,
  SystemMainCityBaseMass,
  SystemMainCityBuilding,
  SystemMainCityGuideArrow,
  SystemMainCityGuideFinger,
  SystemMainCityNpc,
  SystemMainCityGridUseTip,
];

/** Every so many frames is a slow one. */
const SLOW_FRAME = 3;
/** How far beyond the screen things still count as visible, in its pixels. */
const MARGIN_X = 128;
const MARGIN_Y = 96;
/** Below scenes, panels and HUD. */
const BELOW_ALL = 2;

const SHAKE = 'ui://mainShake/组件_震屏';
const TOP_EFFECT = 'ui://uncompressed/组件_顶部环境效果';

let current: MainCity | undefined;

/**
 * The player's city. Screen positions are pixels of the screen, map positions pixels of the ground, cells are those of its
 * diamond grid. It outlives its scene, which only shows and hides it.
 */
export class MainCity extends ECSApp<EntityMainCityBase> {
  static override readonly __cname: string = 'MainCity';

  static get instance(): MainCity | undefined {
    return current;
  }

  static getOrCreate(): MainCity {
    return (current ??= new MainCity(MainCity.getSystemList()));
  }

  static destroyMainCity(): void {
    current?.destroy();
    current = undefined;
  }

  static getSystemList(): typeof SYSTEMS {
    return SYSTEMS.filter(({ __cname }) => storage.get(`tool_${__cname}`) !== '1');
  }

  readonly cells = new FreeCells(this);
  readonly groups = new MergeGroups(this);
  readonly creation = new Creation(this);
  mainCityHelp!: MainCityHelp;

  /** Takes the touches; the camera moves it, and the root follows. */
  mapCom!: Component;
  /** Lies still below the map. */
  mapDiCom!: Component;
  private shakeCom: ViewAt<typeof SHAKE> | undefined;
  private topEffect: ViewAt<typeof TOP_EFFECT> | undefined;

  tileMapInfo!: TileMapUtil;
  mapWidth = 0;
  mapHight = 0;
  /** The part of the map that players may see, which its ground covers. */
  useX = 0;
  useY = 0;
  readonly useWidth = 6678;
  readonly useHeight = 5192;
  /** Atlases with what covers closed land, in the player's era. */
  tlMapAtlas: readonly string[] = [];
  /** What the player sees, and a little more. Map pixels. */
  readonly screenRect: Rect = { x: 0, y: 0, width: 0, height: 0 };

  runningType = MainCityRunningType.default;
  isInit = false;
  /** This frame is a slow one. */
  isDelayUpdate = true;
  /** The map has moved in this frame; in a slow one, since the one before. */
  isStateChange = true;
  isDelayStateChange = true;
  private isDelayChangePending = true;
  private frame = 0;

  // ---- Its systems; testers may have switched one off ----

  get scroll(): SystemMainCityScroll | undefined {
    return this.getSystem(SystemMainCityScroll);
  }
  get cut(): SystemMainCityCut | undefined {
    return this.getSystem(SystemMainCityCut);
  }
  get map(): SystemMainCityMap | undefined {
    return this.getSystem(SystemMainCityMap);
  }
  get createBuilding(): SystemCreateBuilding | undefined {
    return this.getSystem(SystemCreateBuilding);
  }
  get createBuildingAin(): SystemCreateBuildingAin | undefined {
    return this.getSystem(SystemCreateBuildingAin);
  }
  get baseMass(): SystemMainCityBaseMass | undefined {
    return this.getSystem(SystemMainCityBaseMass);
  }
  get building(): SystemMainCityBuilding | undefined {
    return this.getSystem(SystemMainCityBuilding);
  }
  get guideArrow(): SystemMainCityGuideArrow | undefined {
    return this.getSystem(SystemMainCityGuideArrow);
  }
  get guideFinger(): SystemMainCityGuideFinger | undefined {
    return this.getSystem(SystemMainCityGuideFinger);
  }
  get npc(): SystemMainCityNpc | undefined {
    return this.getSystem(SystemMainCityNpc);
  }

  // ---- Life ----

  async init(): Promise<void> {
    if (this.isInit) return;
    this.isInit = true;
    for (const name of ['effect_zhujiemian', 'effect_dianji']) void FW.PackageMgr.addUIPackage(name);
    this.loadMapTexture();
    await timed('MainCity_TileMapUtil', () => this.updateCityMapJson());
    // The player may leave before his city is there
    if (this.destroyed) return;
    this.mapWidth = this.tileMapInfo.mapWidth;
    this.mapHight = this.tileMapInfo.mapHight;
    const { x, y } = this.tileMapInfo.getMapPosByGridPos(1, 53);
    this.useX = x - 15;
    this.useY = y - 40;
    this.createComs();
    this.mainCityHelp = new MainCityHelp(this);
    await timed('MainCity_systemList_init', () => this.initSystem());
    await this.showInRoot();
  }

  private createComs(): void {
    const { mapWidth, mapHight } = this;
    const stage = this.createStageCom();
    this.mapDiCom = stage.addChild(new Component());
    this.mapDiCom.setSize(stage.width, stage.height);
    this.mapCom = stage.addChild(new Component());
    this.mapCom.opaque = true;
    for (const com of [this.mapCom, this.createRootCom(mapWidth, mapHight)]) {
      com.setSize(mapWidth, mapHight);
      com.setPivot(0.5, 0.5, true);
    }
    this.createUICom();
    stage.isolated = true;
  }

  private async showInRoot(): Promise<void> {
    const [shake, effect] = await Promise.all([
      PackageMgr.instance.getOrCreateCom(SHAKE),
      PackageMgr.instance.getOrCreateCom(TOP_EFFECT),
    ]);
    this.topEffect = effect;
    this.shakeCom = shake;
    if (this.destroyed) return this.destroyViews();
    effect?.toFullCenterParent(this.uiCom!);
    if (!shake) return;
    shake.sortingOrder = BELOW_ALL;
    Root.instance.addChild(shake);
    shake.tm('组件_震屏_节点').addChild(this.stageCom!);
  }

  override destroy(): void {
    super.destroy();
    this.destroyViews();
    for (const com of [this.mapCom, this.mapDiCom]) com?.dispose();
    this.destroyCom();
    this.mainCityHelp?.destroy();
    this.isInit = false;
  }

  private destroyViews(): void {
    if (this.topEffect) PackageMgr.instance.returnToPool2(this.topEffect);
    this.shakeCom?.dispose();
  }

  /** Tells the systems, too. */
  override setVisible(visible: boolean): void {
    super.setVisible(visible);
    if (!visible) this.switchToDefault();
    for (const system of this.systemList) guarded(system.setVisible, system, visible);
  }

  // ---- Frames ----

  override updateFrameLoop(): void {
    this.defaultPipline();
    this.runningType = MainCityRunningType.default;
  }

  /** What depends on the camera alone waits for slow frames, and none of its moves is lost or told twice. */
  override defaultPipline(): void {
    this.isDelayUpdate = this.frame <= 0;
    this.touchUpdatePipeline();
    if (this.isDelayUpdate) {
      this.isDelayStateChange = this.isDelayChangePending;
      this.isDelayChangePending = false;
      this.beforeDelayUpdatePipeline();
      this.delayUpdatePipeline();
    }
    this.alwaysUpdatePipeline();
    this.beforeUpdatePipeline();
    this.updatePipeline();
    this.lateUpdatePipeline();
    this.addOrRemovePipeline();
    if (this.isDelayUpdate) this.frame = SLOW_FRAME;
    this.frame--;
    this.isDelayUpdate = this.isDelayStateChange = this.isStateChange = false;
  }

  /** Has everything look at the map again. */
  clearMainCityChange(): void {
    this.isStateChange = this.isDelayChangePending = true;
  }

  // ---- Positions ----

  getMapXByStageX(stageX: number): number {
    const root = this.rootCom!;
    return this.mapWidth * root.pivotX + (stageX - root.x) / root.scaleX;
  }

  getMapYByStageY(stageY: number): number {
    const root = this.rootCom!;
    return this.mapHight * root.pivotY + (stageY - root.y) / root.scaleX;
  }

  /** On the stage, with the shaking of the city. */
  getStageXYByMapXY(mapX: number, mapY: number): Point {
    return this.rootCom!.localToGlobal(mapX, mapY);
  }

  getGridPosByStagePos(stageX: number, stageY: number): Readonly<Point> {
    return this.tileMapInfo.getGridPosByMapPos(this.getMapXByStageX(stageX), this.getMapYByStageY(stageY));
  }

  getStageCenterGridPos(): Readonly<Point> {
    const { width, height } = this.stageCom!;
    return this.getGridPosByStagePos(width / 2, height / 2);
  }

  /** First cell of the plot in the middle of the screen, else the cell there. */
  getStageCenterMassOrGridPos(): Readonly<Point> {
    const cell = this.getStageCenterGridPos();
    const { x, y } = cell;
    const id = this.mainCityHelp.getMassIdByGridPos(x, y);
    const mass = id === undefined ? undefined : Game.RefMgr.RefBaseMass.getData(id);
    return mass ? { x: mass.massX, y: mass.massY } : { x, y };
  }

  updateScreenRect(): void {
    const { width, height } = this.stageCom!;
    const { screenRect: rect } = this;
    rect.x = this.getMapXByStageX(-MARGIN_X);
    rect.y = this.getMapYByStageY(-MARGIN_Y);
    rect.width = this.getMapXByStageX(width + MARGIN_X) - rect.x;
    rect.height = this.getMapYByStageY(height + MARGIN_Y) - rect.y;
  }

  isScreenContains(mapX: number, mapY: number): boolean {
    const { x, y, width, height } = this.screenRect;
    return mapX >= x && mapX < x + width && mapY >= y && mapY < y + height;
  }

  isScreenIntersects(rect: Readonly<Rect>): boolean {
    const { x, y, width, height } = this.screenRect;
    return rect.x < x + width && rect.x + rect.width > x && rect.y < y + height && rect.y + rect.height > y;
  }

  isGridInScreen(gx: number, gy: number): boolean {
    return this.isScreenIntersects(this.tileMapInfo.getGridRect(gx, gy, 1, 1));
  }

  /** Brings what lies on the map to where the camera has moved that. */
  updateRootComPosScale(): void {
    const { mapCom, rootCom } = this;
    const root = rootCom!;
    if (root.scaleX === mapCom.scaleX && root.x === mapCom.x && root.y === mapCom.y) return;
    root.setScale(mapCom.scaleX, mapCom.scaleX);
    root.setXY(mapCom.x, mapCom.y);
    this.clearMainCityChange();
  }

  // ---- Camera and touches ----

  cameraAtMapPos(x: number, y: number, animate = false): void {
    this.scroll?.cameraAtMapPos(x, y, animate);
  }

  cameraAtGridPos(gx: number, gy: number, animate = false): void {
    this.scroll?.cameraAtGridPos(gx, gy, animate);
  }

  /** Of a plot, by its first cell. */
  cameraAtMassPos(massX: number, massY: number, animate = false): void {
    const { x, y } = this.mainCityHelp.getMassCenterPos(massX, massY);
    this.cameraAtMapPos(x, y, animate);
  }

  setNodeScaleAni(scale: number | undefined, options?: { readonly isChangeScene?: boolean }): void {
    this.scroll?.setNodeScaleAni(scale, options);
  }

  isMapMoveing(): boolean {
    return !!this.scroll?.isMoveing();
  }

  isMoveFinish(): boolean {
    return this.scroll?.isMoveFinish() ?? true;
  }

  switchToDefault(): void {
    this.scroll?.switchToDefault();
  }

  switchToCreate(): void {
    this.scroll?.switchToCreate();
  }

  switchToSelect(entityId: string): void {
    this.scroll?.switchToSelect(entityId);
  }

  isDefaultTouch(): boolean {
    return this.scroll?.touchFSM?.getStateName() === 'default';
  }

  exitCreateBuilding(): void {
    if (this.scroll?.isCreateState()) this.switchToDefault();
  }

  exitOpenMass(): void {
    this.switchToDefault();
  }

  removeCreateBuildingMenu(): void {
    this.createBuilding?.removeCreateBuildingMenu();
  }

  /** Buildings of a kind that are placed, but not granted yet. */
  getTempBuildCount(refId: number): number | undefined {
    return this.createBuildingAin?.getTempBuildCount(refId);
  }

  // ---- Eras ----

  get era(): number {
    return Game.ModelMgr.ModelPlayer.getCmdPlayer()?.socialTimes ?? 1;
  }

  private getRefTimeChange(): TimeChange | undefined {
    return Game.RefMgr.RefTimeChange.getData(this.era);
  }

  loadMapTexture(): void {
    this.tlMapAtlas = this.getRefTimeChange()?.mapres ?? [];
  }

  async updateCityMapJson(): Promise<void> {
    const era = this.getRefTimeChange()!;
    this.tileMapInfo = await TileMapUtil.getOrCreate(era.map, era.mapInfo);
  }

  starShake(): void {
    this.shakeCom?.getTransition('t0')?.play();
    Game.CtrlMgr.CtrlMusic.playSound('kaichang_dizhen');
  }
}
