import { FW } from '../../../framework/FW';
import { only } from '../../../framework/base/only';
import { Game } from '../../Game';
import { GameCollect } from '../../GameCollect';
import { watchDeparture } from '../../stay/leaving';
import type { ScaleOptions } from '../../base/ecs/SystemMapScroll';
import { CtrlImpl } from '../CtrlImpl';
import { showBuildingTips } from './buildingTips';
import { CityGuide } from './CityGuide';
import { MainCity } from './MainCity';
import { MergeHint } from './MergeHint';
import { SceneMainCity } from './SceneMainCity';
import { SoldierRepair } from './SoldierRepair';
import { PanelOpenBassMassCard } from './system/baseMass/PanelOpenBassMassCard';

/** Zoom that the city is brought to before the world opens. */
const LEAVING_SCALE = 0.4;

/** Leads the rest of the game to the player's city. */
export class CtrlMainCity extends CtrlImpl {
  static override readonly __cname: string = 'CtrlMainCity';

  static get instance(): CtrlMainCity {
    return only(CtrlMainCity);
  }

  readonly hint = new MergeHint();
  readonly repair = new SoldierRepair();
  readonly guide = new CityGuide();

  get mainCity(): MainCity | undefined {
    return MainCity.instance;
  }

  /** While the player is there. */
  private get shown(): MainCity | undefined {
    return Game.onMainCity ? MainCity.instance : undefined;
  }

  // ---- Coming and going ----

  async loadSceneMainCity(): Promise<void> {
    const isLeft = watchDeparture();
    GameCollect.collect('load_mainCityScene');
    await FW.GameSceneMgr.loadGameScene(SceneMainCity);
    if (isLeft()) return;
    GameCollect.collect('load_mainCityUI');
    await Game.CtrlMgr.CtrlUI.setMainCityUI();
    void Game.ModelMgr.ModelActivity.createHalloweenRubbish();
    Game.ModelMgr.ModelCrossService.checkGoToServerSameMyWorldBuild();
  }

  /** False when the player has left the game on the way. */
  async checkLoadSceneMainCity(callback?: () => unknown): Promise<boolean> {
    const isLeft = watchDeparture();
    if (!Game.onMainCity) await Game.CtrlMgr.CtrlUI.worldToMainCity();
    if (isLeft()) return false;
    callback?.();
    return true;
  }

  async awaitLoadMapImage(): Promise<void> {
    await this.mainCity?.map?.awaitLoadMapImage();
  }

  async onExitGame(): Promise<void> {
    FW.GameSceneMgr.getGameSceneByClass(SceneMainCity)?.stopFrameLoop();
    this.hint.removeGuideArrowFinger();
    MainCity.destroyMainCity();
  }

  async onReconnectEnd(ok: boolean): Promise<void> {
    if (!ok) return;
    this.shown?.createBuildingAin?.resetData();
    this.shown?.npc?.onReconnectEnd();
  }

  clearMap(reset: boolean): void {
    this.mainCity?.map?.clearMap(reset);
  }

  clearAllBuilding(): void {
    this.mainCity?.building?.clearAllBuilding();
  }

  clearMainCityChange(): void {
    this.mainCity?.clearMapChange();
  }

  /**
   * The city takes on the look of the era that the player has entered, unless it has that: ground, covered land and fixed
   * buildings.
   */
  async renewEra(): Promise<void> {
    const city = this.mainCity;
    if (!city?.isInit || city.shownEra === city.era) return;
    city.loadMapTexture();
    this.clearMap(true);
    city.baseMass?.clearBlockMassGrid();
    await city.updateCityMapJson();
    if (city.destroyed) return;
    city.baseMass?.updateBlockMassGrid();
    city.building?.fixed.reset();
    this.clearMainCityChange();
  }

  // ---- Camera ----

  playChangeSceneAni(): void {
    this.setNodeScaleAni(LEAVING_SCALE, { isChangeScene: true });
  }

  cameraAtGridPos(gx: number, gy: number, animate = false): void {
    this.shown?.cameraAtGridPos(gx, gy, animate);
  }

  cameraAtMassPos(massX: number, massY: number, animate = false): void {
    this.shown?.cameraAtMassPos(massX, massY, animate);
  }

  cameraAtMapPos(x: number, y: number, animate = false): void {
    this.mainCity?.cameraAtMapPos(x, y, animate);
  }

  cameraToMass(id: number, animate = false): void {
    const mass = Game.RefMgr.RefBaseMass.getData(id);
    if (mass) this.cameraAtMassPos(mass.massX, mass.massY, animate);
  }

  isMapMoveing(): boolean {
    return !!this.mainCity?.isMapMoveing();
  }

  setNodeScaleAni(scale: number | undefined, options?: ScaleOptions): void {
    this.mainCity?.setNodeScaleAni(scale, options);
  }

  isStartCameraToScaleFinish(): boolean {
    return this.shown?.scroll?.isStartCameraToScaleFinish() ?? true;
  }

  // ---- Land ----

  /** As soon as no other panel is open. */
  showPanelOpenBassMassCard(massId: number): void {
    FW.GamePanelMgr.removeGamePanelAwaitListByClassName(PanelOpenBassMassCard.__cname);
    FW.GamePanelMgr.addGamePanelAwaitList(PanelOpenBassMassCard, massId);
  }

  /** Tells of each kind of building what has changed for it, one after the other. */
  showBuildingTips(kinds: readonly number[]): Promise<void> {
    return showBuildingTips(kinds);
  }
}
