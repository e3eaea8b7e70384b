import { loader } from '../../engine';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { veiled } from '../../script/controller/loading/veiled';
import { Game } from '../../script/Game';
import { WorldBuildFaceAni } from '../../script/controller/WorldBuildFace/WorldBuildFaceAni';
import { watchDeparture } from '../../script/stay/leaving';
import { GROUND_ATLASES } from '../../script/utils/preloadOrder';
import { NOWHERE, requestArea, showArea } from './area';
import type { Area } from './area';
import { SceneWorld } from './SceneWorld';
import { lookOf } from './system/building/looks';
import { TileMap } from './tile/TileMap';
import { World } from './World';

/** Columns and rows to each side of the middle of the screen in which things can be seen at first. */
const SIGHT = { columns: 3, rows: 18 };

/** Told once the player stands before the map, or that he won't. */
type Arrival = (isThere: boolean) => unknown;

type Cell = readonly [gx: number, gy: number];

/** Leads onto the map of the world and off it. Without a cell it is the player's city that is shown. */
export abstract class WorldTrips extends CtrlImpl {
  static override readonly __cname: string = 'WorldTrips';

  private isGoingToWorld = false;

  get world(): World | undefined {
    return World.instance;
  }

  getTileMap(): Promise<TileMap> {
    return TileMap.getOrCreate();
  }

  // ---- Onto the map ----

  /** On the map itself the camera moves there, unless the caller waits for something else. */
  async checkLoadScene(gx?: number, gy?: number, callback?: Arrival, keepShownServer = false): Promise<void> {
    void Game.CtrlMgr.CtrlBuildingBuild.removePanelBuildingBuild();
    if (!keepShownServer) Game.ModelMgr.ModelCrossService.checkGoToServerSameMyWorldBuild();
    if (!Game.onWorld) await this.checkLoadSceneGoWorld(gx, gy, callback);
    else if (callback) {
      Game.ModelMgr.ModelCrossService.goToWorldEnd();
      callback(true);
    } else this.world?.cameraAtGridPos(...cellOf(gx, gy));
  }

  /** For places that events name. Answers whether the player has a city there yet; nothing while the map is closed to him. */
  doGoWorldScene(
    gx: number,
    gy: number,
    callback?: () => unknown,
    find?: boolean,
    keepShownServer?: boolean,
  ): boolean | undefined {
    const { ModelFunctionLimit, ModelPlayer } = Game.ModelMgr;
    if (!ModelFunctionLimit.isFunctionLimitByKey('world', true)) return undefined;
    const hasCity = ModelPlayer.checkPlayerHaveInWorld();
    const [x, y] = hasCity ? [gx, gy] : [0, 0];
    const arrive: Arrival = (isThere) => isThere && this.checkLoadSceneEnd(x, y, callback, find);
    void this.checkLoadScene(x, y, arrive, keepShownServer);
    return hasCity;
  }

  async checkLoadSceneEnd(gx: number, gy: number, callback?: () => unknown, find?: boolean): Promise<void> {
    await FW.GamePanelMgr.removeAllGamePanel();
    callback?.();
    if (gx || gy) this.world?.cameraAtGridPos(gx, gy, find);
  }

  /** Opens the map anew, wherever the player is. Whoever has no city there first chooses its zone. */
  async checkLoadSceneGoWorld(gx?: number, gy?: number, callback?: Arrival, playAnimation = true): Promise<void> {
    if (!Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('world', true)) return;
    if (this.isGoingToWorld) {
      this.warn('go world again');
      return;
    }
    this.isGoingToWorld = true;
    try {
      await veiled('checkLoadSceneGoWorld', () => this.go(gx, gy, callback, playAnimation));
    } catch (error) {
      callback?.(false);
      throw error;
    } finally {
      this.isGoingToWorld = false;
    }
  }

  private async go(gx: number | undefined, gy: number | undefined, callback: Arrival | undefined, playAnimation: boolean) {
    const { ModelCrossService: crossServer } = Game.ModelMgr;
    const { CtrlMainCity, CtrlPlayer } = Game.CtrlMgr;
    const isLeft = watchDeparture();
    crossServer.checkWorldIsCrossService();
    const isConnected = await crossServer.checkConnectCrossServerAndLogin();
    // The tile map may be on its way for long
    const map = isConnected && (await this.getTileMap());
    if (!map || isLeft()) {
      callback?.(false);
      return;
    }
    crossServer.checkAutoCloseDelayTime();
    if (!Game.ModelMgr.ModelPlayer.checkPlayerHaveInWorld()) {
      await CtrlPlayer.showPanelPlayerRegisterZone(callback);
      return;
    }
    await FW.GamePanelMgr.removeAllGamePanel();
    if (playAnimation && Game.onMainCity) CtrlMainCity.playChangeSceneAni();
    const prepare = (): Promise<Cell> => this.lookAt(map, ...cellOf(gx, gy));
    await this.travel(isLeft, prepare, callback, playAnimation);
  }

  /**
   * Behind clouds, which part whatever comes of it. `prepare` asks the server what is to be seen while they close, and answers
   * where the map opens; nowhere if it doesn't.
   */
  private async travel(
    isLeft: () => boolean,
    prepare: () => Promise<Cell | undefined>,
    callback?: Arrival,
    hasClouds?: boolean,
  ): Promise<void> {
    const { CtrlMainCity, CtrlUI } = Game.CtrlMgr;
    let cell: Cell | undefined;
    let isThere = false;
    const ask = async (): Promise<void> => {
      this.fetchPictures();
      GameCacheMgr.instance.clearOne('CmdMarch');
      Game.ModelMgr.ModelMarch.init();
      cell = await prepare();
    };
    const load = async (): Promise<void> => {
      if (cell) isThere = await this.loadScene(...cell);
    };
    await CtrlUI.changeScene('checkLoadSceneGoWorld', isLeft, load, { hasClouds, prepare: ask });
    if (isThere) Game.ModelMgr.ModelCrossService.goToWorldEnd();
    else if (Game.onMainCity) CtrlMainCity.setNodeScaleAni(undefined);
    // Whoever leaves the game has clouds of his own
    if (isLeft()) callback?.(false);
    else CtrlUI.closeChangeLoadingAni(() => callback?.(isThere && !isLeft()));
  }

  /** All at once, while the clouds close: the map's systems would ask for them one after the other. */
  private fetchPictures(): void {
    for (const name of ['world', 'march']) void FW.PackageMgr.addUIPackage(name);
    for (const atlas of GROUND_ATLASES) void loader.load(atlas, 'atlas');
  }

  /** Of what stands there, before the map is built: things whose pictures come later fade in after their labels. */
  private fetchFaces(gx: number, gy: number): void {
    const { PackageMgr } = FW;
    for (const item of Game.ModelMgr.ModelWorldItem.getWorldItems()) {
      const { minX, minY } = item.getCmdWorldPoint();
      if (Math.abs(minX - gx) > SIGHT.columns || Math.abs(minY - gy) > SIGHT.rows) continue;
      const { variant, worldType } = lookOf(item);
      const name = PackageMgr.getPackageNameByUrl(WorldBuildFaceAni.getAniObjUrl(worldType, variant));
      if (name) void PackageMgr.addUIPackage(name);
    }
  }

  private async lookAt(map: TileMap, gx: number, gy: number): Promise<Cell> {
    const { ModelPlayer, ModelWorldItem } = Game.ModelMgr;
    ModelWorldItem.setMyId(ModelPlayer.getCmdPlayer()!.id);
    await this.learn(map.getGridRangePlus(gx, gy));
    const city = gx || gy ? undefined : ModelWorldItem.getMyWorldItem()?.getCmdWorldPoint();
    const cell: Cell = [city?.minX ?? gx, city?.minY ?? gy];
    this.fetchFaces(...cell);
    return cell;
  }

  /** Puts the player's city into a zone, and opens the map there. */
  async foundCity(worldZoneId: number, callback?: Arrival): Promise<void> {
    const isLeft = watchDeparture();
    const map = await this.getTileMap();
    const [minX, minY, maxX, maxY] = map.getGridRangePlus(0, 0);
    const prepare = async (): Promise<Cell | undefined> => {
      await Game.ModelMgr.ModelCrossService.subscribeMarches();
      const answer = await Game.AppNetwork.send('CmdWorldInitReqMsg', { worldZoneId, minX, minY, maxX, maxY });
      if (!answer || isLeft()) return undefined;
      const { id, x, y } = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
      Game.ModelMgr.ModelWorldItem.setMyId(id);
      showArea(map.getGridRangePlus(x, y), answer.tlCmdWorldPoint);
      this.fetchFaces(x, y);
      return [x, y];
    };
    // The player may choose again
    await this.travel(isLeft, prepare, (isThere) => isThere && callback?.(true));
  }

  /** Marches, and what stands in an area. What the server refuses, the camera asks for again. */
  private async learn(area: Area): Promise<void> {
    const isLeft = watchDeparture();
    Game.ModelMgr.ModelWorldItem.clear();
    await Game.ModelMgr.ModelCrossService.subscribeMarches();
    const answer = await requestArea(area);
    if (!isLeft()) showArea(answer ? area : NOWHERE, answer?.tlCmdWorldPoint ?? []);
  }

  /** Shows the map at a cell. If it breaks, the player is in his city again, and this answers false. */
  async loadScene(gx: number, gy: number): Promise<boolean> {
    const isLeft = watchDeparture();
    const scene = await FW.GameSceneMgr.loadGameScene(SceneWorld);
    if (isLeft()) return false;
    if (!scene) {
      World.destroyWorld();
      await Game.CtrlMgr.CtrlMainCity.loadSceneMainCity();
      return false;
    }
    this.world?.cameraAtGridPos(gx, gy);
    Game.CtrlMgr.CtrlGuide.chekWorldGuid();
    await Promise.all([Game.CtrlMgr.CtrlUI.setWorldUI(), this.world?.building?.awaitFirstView()]);
    return true;
  }

  // ---- Off the map ----

  /** The player is in his city again. */
  async exitScene(): Promise<void> {
    const isLeft = watchDeparture();
    await Game.AppNetwork.sendQuiet('CmdWorldExitReqMsg', {});
    if (isLeft()) return;
    Game.ModelMgr.ModelWorldItem.clear();
    Game.ModelMgr.ModelMarch.clear();
    this.world?.grid?.clearAllGrid();
    this.world?.clearMapChange();
  }

  async onExitGame(): Promise<void> {
    FW.GameSceneMgr.getGameSceneByClass(SceneWorld)?.stopFrameLoop();
    World.destroyWorld();
  }

  // ---- Lost connections ----

  async onReconnectEnd(ok: boolean): Promise<void> {
    const { ModelCrossService: crossServer } = Game.ModelMgr;
    // The other connection may still be missing: its own hook follows
    const isServed =
      (!crossServer.isCrossServer && !crossServer.isNowInOtherServer) || crossServer.isConnectCrossServerAndLoginOk();
    if (ok && Game.onWorld && isServed) await this.refresh();
  }

  async onReconnectEnd1(ok: boolean): Promise<void> {
    if (!Game.onWorld) return;
    const { ModelCrossService: crossServer } = Game.ModelMgr;
    if (ok && (await crossServer.checkConnectCrossServerAndLogin(true))) {
      crossServer.checkWorldIsCrossService();
      await this.refresh();
    } else if (crossServer.isNowInOtherServer || crossServer.isloginModeSee) await Game.CtrlMgr.CtrlUI.worldToMainCity();
  }

  private async refresh(): Promise<void> {
    const { world } = this;
    if (!world) return;
    const { x, y } = world.getStageCenterGridPos();
    await this.learn(world.tileMap.getGridRangePlus(x, y));
  }
}

function cellOf(gx?: number, gy?: number): Cell {
  if (gx !== undefined || gy !== undefined) return [gx ?? 0, gy ?? 0];
  const { worldZoneId = 0, x, y } = Game.ModelMgr.ModelPlayer.getCmdPlayer() ?? {};
  return worldZoneId > 0 && x && y ? [x, y] : [0, 0];
}
