/*
 * Holds the one city of the player and ties its systems, map data and views together.
 * `getOrCreate` only constructs it; `init` then loads the era's map, makes the views, starts the
 * systems and hangs the result into the root. After that each frame runs the systems, while the
 * camera and touch methods pass their calls to the scroll system. `destroyMainCity` ends it,
 * possibly while `init` still waits, which is why `init` asks whether it is destroyed after
 * loading.
 */
import { FW } from '../../../framework/FW';
import type { Point } from '../../../framework/utils/DiamondMap';
import { TileMapUtil } from '../../../framework/utils/TileMapUtil';
import { timed } from '../../../framework/utils/timed';
import { Root } from '../../../uikit';
import type { ViewAt } from '../../../uikit';
import { MapApp } from '../../base/ecs/MapApp';
import { switchedOn } from '../../base/ecs/switches';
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

/** Below scenes, panels and HUD. */
const BELOW_ALL = 2;

const SHAKE = 'ui://mainShake/组件_震屏';
const TOP_EFFECT = 'ui://uncompressed/组件_顶部环境效果';

/**
 * At most one city is reachable from here. Work that awaits should ask its own city's `destroyed`,
 * as this may meanwhile be empty or hold a newer one.
 */
let current: MainCity | undefined;

/** The player's city. It outlives its scene, which only shows and hides it. */
export class MainCity extends MapApp<EntityMainCityBase> {
  static override readonly __cname: string = 'MainCity';

  static get instance(): MainCity | undefined {
    return current;
  }

  static getOrCreate(): MainCity {
    return (current ??= new MainCity(MainCity.getSystemList()));
  }

  /**
   * Clears the variable too, which `destroy` alone doesn't; otherwise `getOrCreate` would hand out
   * the dead city.
   */
  static destroyMainCity(): void {
    current?.destroy();
    current = undefined;
  }

  static getSystemList(): typeof SYSTEMS {
    return switchedOn(SYSTEMS);
  }

  /**
   * These three get the city while it is still being constructed, before `tileMapInfo` and
   * `mainCityHelp` are set.
   */
  readonly cells = new FreeCells(this);
  readonly groups = new MergeGroups(this);
  readonly creation = new Creation(this);
  mainCityHelp!: MainCityHelp;

  private shakeCom: ViewAt<typeof SHAKE> | undefined;
  private topEffect: ViewAt<typeof TOP_EFFECT> | undefined;

  /**
   * Unset until `init` has loaded it, and replaced when the era's map is loaded again, so read it
   * afresh instead of keeping it.
   */
  tileMapInfo!: TileMapUtil;
  /** The part of the map that players may see, which its ground covers. */
  useX = 0;
  useY = 0;
  readonly useWidth = 6678;
  readonly useHeight = 5192;
  /** Atlases with what covers closed land, in the player's era. */
  tlMapAtlas: readonly string[] = [];
  /**
   * Holds for one run of the systems at most; `updateFrameLoop` puts it back afterwards.
   */
  runningType = MainCityRunningType.default;
  /**
   * True from the start of `init`, not from its end, so it doesn't promise that map, views or
   * helpers are there.
   */
  isInit = false;
  /** Whose look the city has. */
  shownEra = 0;

  /**
   * A getter, so that the base class follows when `tileMapInfo` is replaced.
   */
  protected get diamonds(): TileMapUtil {
    return this.tileMapInfo;
  }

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
    // A second call returns at once, even while the first is still loading; its promise says
    // nothing about readiness.
    if (this.isInit) return;
    // Set before the first await, so that two calls in a row can't both build the city.
    this.isInit = true;
    // Not waited for: the city goes on loading while these packages arrive.
    for (const name of ['effect_zhujiemian', 'effect_dianji']) void FW.PackageMgr.addUIPackage(name);
    this.loadMapTexture();
    await timed('MainCity_TileMapUtil', () => this.updateCityMapJson());
    // The player may leave before his city is there
    if (this.destroyed) return;
    this.mapWidth = this.tileMapInfo.mapWidth;
    this.mapHight = this.tileMapInfo.mapHight;
    // The corner is measured from cell (1, 53), moved 15 left and 40 up. Were that cell at (100,
    // 200), the visible part would begin at (85, 160) and end at x 85 + 6678 = 6763.
    const { x, y } = this.tileMapInfo.getMapPosByGridPos(1, 53);
    this.useX = x - 15;
    this.useY = y - 40;
    // Stands after the check above, so a city destroyed during loading gets no views that nobody
    // would remove.
    this.createComs();
    // Must exist before the systems start, and needs the map loaded above.
    this.mainCityHelp = new MainCityHelp(this);
    await timed('MainCity_systemList_init', () => this.initSystem());
    await this.showInRoot();
  }

  private async showInRoot(): Promise<void> {
    const [shake, effect] = await Promise.all([FW.PackageMgr.getOrCreateCom(SHAKE), FW.PackageMgr.getOrCreateCom(TOP_EFFECT)]);
    // Both are stored before the check below. If `destroy` ran during the wait, it found these
    // fields empty, and `destroyViews` can now give back what came late.
    this.topEffect = effect;
    this.shakeCom = shake;
    if (this.destroyed) return this.destroyViews();
    effect?.toFullCenterParent(this.uiCom!);
    if (!shake) return;
    shake.sortingOrder = BELOW_ALL;
    Root.instance.addChild(shake);
    // The whole stage hangs inside the node of the shaking component, so playing its transition
    // moves the city with it.
    shake.tm('组件_震屏_节点').addChild(this.stageCom!);
  }

  /**
   * May come at any point of `init`, hence the question marks for what might not have been made
   * yet.
   */
  override destroy(): void {
    super.destroy();
    this.destroyViews();
    this.destroyCom();
    this.mainCityHelp?.destroy();
    this.isInit = false;
  }

  /**
   * The two go different ways: the effect returns to the pool for reuse, the shaking component is
   * disposed of.
   */
  private destroyViews(): void {
    if (this.topEffect) FW.PackageMgr.returnToPool2(this.topEffect);
    this.shakeCom?.dispose();
  }

  /**
   * Ends placing or selecting before the city is hidden, so the player doesn't come back into a
   * half-done action.
   */
  override setVisible(visible: boolean): void {
    if (!visible) this.switchToDefault();
    super.setVisible(visible);
  }

  // ---- Frames ----

  override updateFrameLoop(): void {
    this.defaultPipline();
    // After the systems, so that a type set between two frames is seen by the next run and then
    // dropped.
    this.runningType = MainCityRunningType.default;
  }

  // ---- Positions ----

  /** First cell of the plot in the middle of the screen, else the cell there. */
  getStageCenterMassOrGridPos(): Readonly<Point> {
    // If the middle is cell (12, 7) in a plot that begins at (10, 5), the answer is (10, 5);
    // outside plots it is (12, 7). The id is compared with undefined, so 0 would count as a plot.
    const cell = this.getStageCenterGridPos();
    const { x, y } = cell;
    const id = this.mainCityHelp.getMassIdByGridPos(x, y);
    const mass = id === undefined ? undefined : Game.RefMgr.RefBaseMass.getData(id);
    return mass ? { x: mass.massX, y: mass.massY } : { x, y };
  }

  // ---- Camera and touches ----

  cameraAtGridPos(gx: number, gy: number, animate = false): void {
    this.scroll?.cameraAtGridPos(gx, gy, animate);
  }

  /** Of a plot, by its first cell. */
  cameraAtMassPos(massX: number, massY: number, animate = false): void {
    // Needs `mainCityHelp`, so it can't be called before `init` has come that far.
    const { x, y } = this.mainCityHelp.getMassCenterPos(massX, massY);
    this.cameraAtMapPos(x, y, animate);
  }

  isMapMoveing(): boolean {
    return !!this.scroll?.isMoveing();
  }

  /**
   * Without the scroll system a move counts as finished, so whoever waits for its end isn't held
   * up.
   */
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

  /**
   * Leaves other states alone, such as a selection, unlike `exitOpenMass`, which goes to the
   * default from whichever state is current.
   */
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
    // Undefined means that the system is switched off, which differs from a count of 0.
    return this.createBuildingAin?.getTempBuildCount(refId);
  }

  // ---- Eras ----

  get era(): number {
    return Game.ModelMgr.ModelPlayer.era;
  }

  private getRefTimeChange(): TimeChange | undefined {
    return Game.ModelMgr.ModelPlayer.eraAt();
  }

  loadMapTexture(): void {
    // `renewEra` in the controller compares this with `era` and does nothing while they are equal,
    // so it has to be set along with the atlases.
    this.shownEra = this.era;
    this.tlMapAtlas = this.getRefTimeChange()?.mapres ?? [];
  }

  async updateCityMapJson(): Promise<void> {
    // The era needs a row here, while `loadMapTexture` makes do with an empty list. Until the new
    // map has come, the former one stays in use.
    const era = this.getRefTimeChange()!;
    this.tileMapInfo = await TileMapUtil.getOrCreate(era.map, era.mapInfo);
  }

  starShake(): void {
    // Before the shaking component is there, only the sound is played.
    this.shakeCom?.getTransition('t0')?.play();
    Game.CtrlMgr.CtrlMusic.playSound('kaichang_dizhen');
  }
}
