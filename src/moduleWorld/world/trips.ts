import { loader } from '../../engine';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { veiled } from '../../script/controller/loading/veiled';
import { Game } from '../../script/Game';
import { WorldBuildFaceAni } from '../../script/controller/WorldBuildFace/WorldBuildFaceAni';
import { watchDeparture } from '../../script/stay/leaving';
import { GROUND_ATLASES } from '../../script/utils/preloadOrder';
import { MapCard } from '../cards/MapCard';
import { NOWHERE, requestArea, showArea } from './area';
import type { Area } from './area';
import type { CtrlWorld } from './CtrlWorld';
import { SceneWorld } from './SceneWorld';
import { lookOf } from './system/building/looks';
import { TileMap } from './tile/TileMap';
import { World } from './World';

/** Columns and rows to each side of the middle of the screen in which things can be seen at first. */
const SIGHT = { columns: 3, rows: 18 };

/** Told once the player stands before the map, or that he won't. */
type Arrival = (isThere: boolean) => unknown;

type Cell = readonly [gx: number, gy: number];

// Leads onto the map of the world and off it. Without a cell it is the player's city that is shown.

const ctrl = (): CtrlWorld => Game.CtrlMgr.CtrlWorld!;

// ---- Onto the map ----

/** On the map itself the camera moves there, unless the caller waits for something else. */
export async function checkLoadScene(gx?: number, gy?: number, callback?: Arrival, keepShownServer = false): Promise<void> {
  void Game.CtrlMgr.CtrlBuildingBuild.removePanelBuildingBuild();
  if (!keepShownServer) Game.ModelMgr.ModelCrossService.checkGoToServerSameMyWorldBuild();
  if (!Game.onWorld) await ctrl().checkLoadSceneGoWorld(gx, gy, callback);
  else if (callback) {
    Game.ModelMgr.ModelCrossService.goToWorldEnd();
    callback(true);
  } else World.instance?.cameraAtGridPos(...cellOf(gx, gy));
}

/** For places that events name. Answers whether the player has a city there yet; nothing while the map is closed to him. */
export function doGoWorldScene(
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
  const arrive: Arrival = (isThere) => isThere && checkLoadSceneEnd(x, y, callback, find);
  void ctrl().checkLoadScene(x, y, arrive, keepShownServer);
  return hasCity;
}

export async function checkLoadSceneEnd(gx: number, gy: number, callback?: () => unknown, find?: boolean): Promise<void> {
  await FW.GamePanelMgr.removeAllGamePanel();
  callback?.();
  if (gx || gy) World.instance?.cameraAtGridPos(gx, gy, find);
}

/** Opens the map anew, wherever the player is. Whoever has no city there first chooses its zone. */
export async function checkLoadSceneGoWorld(gx?: number, gy?: number, callback?: Arrival, playAnimation = true): Promise<void> {
  if (!Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('world', true)) return;
  if (ctrl().isGoingToWorld) {
    ctrl().warn('go world again');
    return;
  }
  ctrl().isGoingToWorld = true;
  try {
    await veiled('checkLoadSceneGoWorld', () => go(gx, gy, callback, playAnimation));
  } catch (error) {
    callback?.(false);
    throw error;
  } finally {
    ctrl().isGoingToWorld = false;
  }
}

async function go(gx: number | undefined, gy: number | undefined, callback: Arrival | undefined, playAnimation: boolean) {
  const { ModelCrossService: crossServer } = Game.ModelMgr;
  const { CtrlMainCity, CtrlPlayer } = Game.CtrlMgr;
  const isLeft = watchDeparture();
  crossServer.checkWorldIsCrossService();
  const isConnected = await crossServer.checkConnectCrossServerAndLogin();
  // The tile map may be on its way for long
  const map = isConnected && (await TileMap.getOrCreate());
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
  const prepare = (): Promise<Cell> => lookAt(map, ...cellOf(gx, gy));
  await travel(isLeft, prepare, callback, playAnimation);
}

/**
 * Behind clouds, which part whatever comes of it. `prepare` asks the server what is to be seen while they close, and answers
 * where the map opens; nowhere if it doesn't.
 */
async function travel(
  isLeft: () => boolean,
  prepare: () => Promise<Cell | undefined>,
  callback?: Arrival,
  hasClouds?: boolean,
): Promise<void> {
  const { CtrlMainCity, CtrlUI } = Game.CtrlMgr;
  let cell: Cell | undefined;
  let isThere = false;
  const ask = async (): Promise<void> => {
    fetchPictures();
    GameCacheMgr.instance.clearOne('CmdMarch');
    Game.ModelMgr.ModelMarch.init();
    cell = await prepare();
  };
  const load = async (): Promise<void> => {
    if (cell) isThere = await ctrl().loadScene(...cell);
  };
  await CtrlUI.changeScene('checkLoadSceneGoWorld', isLeft, load, { hasClouds, prepare: ask });
  if (isThere) Game.ModelMgr.ModelCrossService.goToWorldEnd();
  else if (Game.onMainCity) CtrlMainCity.setNodeScaleAni(undefined);
  // Whoever leaves the game has clouds of his own
  if (isLeft()) callback?.(false);
  else CtrlUI.closeChangeLoadingAni(() => callback?.(isThere && !isLeft()));
}

/** All at once, while the clouds close: the map's systems would ask for them one after the other. */
function fetchPictures(): void {
  for (const name of ['world', 'march']) void FW.PackageMgr.addUIPackage(name);
  for (const atlas of GROUND_ATLASES) void loader.load(atlas, 'atlas');
}

/** Of what stands there, before the map is built: things whose pictures come later fade in after their labels. */
function fetchFaces(gx: number, gy: number): void {
  const { PackageMgr } = FW;
  for (const item of Game.ModelMgr.ModelWorldItem.getWorldItems()) {
    const { minX, minY } = item.getCmdWorldPoint();
    if (Math.abs(minX - gx) > SIGHT.columns || Math.abs(minY - gy) > SIGHT.rows) continue;
    const { variant, worldType } = lookOf(item);
    const name = PackageMgr.getPackageNameByUrl(WorldBuildFaceAni.getAniObjUrl(worldType, variant));
    if (name) void PackageMgr.addUIPackage(name);
  }
}

async function lookAt(map: TileMap, gx: number, gy: number): Promise<Cell> {
  const { ModelPlayer, ModelWorldItem } = Game.ModelMgr;
  ModelWorldItem.setMyId(ModelPlayer.getCmdPlayer()!.id);
  await learn(map.getGridRangePlus(gx, gy));
  const city = gx || gy ? undefined : ModelWorldItem.getMyWorldItem()?.getCmdWorldPoint();
  const cell: Cell = [city?.minX ?? gx, city?.minY ?? gy];
  fetchFaces(...cell);
  return cell;
}

/** Puts the player's city into a zone, and opens the map there. */
export async function foundCity(worldZoneId: number, callback?: Arrival): Promise<void> {
  const isLeft = watchDeparture();
  const map = await TileMap.getOrCreate();
  const [minX, minY, maxX, maxY] = map.getGridRangePlus(0, 0);
  const prepare = async (): Promise<Cell | undefined> => {
    await Game.ModelMgr.ModelCrossService.subscribeMarches();
    const answer = await Game.AppNetwork.send('CmdWorldInitReqMsg', { worldZoneId, minX, minY, maxX, maxY });
    if (!answer || isLeft()) return undefined;
    const { id, x, y } = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
    Game.ModelMgr.ModelWorldItem.setMyId(id);
    showArea(map.getGridRangePlus(x, y), answer.tlCmdWorldPoint);
    fetchFaces(x, y);
    return [x, y];
  };
  // The player may choose again
  await travel(isLeft, prepare, (isThere) => isThere && callback?.(true));
}

/** Marches, and what stands in an area. What the server refuses, the camera asks for again. */
async function learn(area: Area): Promise<void> {
  const isLeft = watchDeparture();
  Game.ModelMgr.ModelWorldItem.clear();
  await Game.ModelMgr.ModelCrossService.subscribeMarches();
  const answer = await requestArea(area);
  if (!isLeft()) showArea(answer ? area : NOWHERE, answer?.tlCmdWorldPoint ?? []);
}

/** Shows the map at a cell. If it breaks, the player is in his city again, and this answers false. */
export async function loadScene(gx: number, gy: number): Promise<boolean> {
  const isLeft = watchDeparture();
  const scene = await FW.GameSceneMgr.loadGameScene(SceneWorld);
  if (isLeft()) return false;
  if (!scene) {
    World.destroyWorld();
    await Game.CtrlMgr.CtrlMainCity.loadSceneMainCity();
    return false;
  }
  World.instance?.cameraAtGridPos(gx, gy);
  Game.CtrlMgr.CtrlGuide.chekWorldGuid();
  await Promise.all([Game.CtrlMgr.CtrlUI.setWorldUI(), World.instance?.building?.awaitFirstView()]);
  return true;
}

// ---- Off the map ----

/** The player is in his city again. */
export async function exitScene(): Promise<void> {
  const isLeft = watchDeparture();
  // What they point at is no longer there
  for (const panel of FW.GamePanelMgr.getAllRunningGamePanel()) if (panel instanceof MapCard) void panel.closePanel();
  await Game.AppNetwork.sendQuiet('CmdWorldExitReqMsg', {});
  if (isLeft()) return;
  Game.ModelMgr.ModelWorldItem.clear();
  Game.ModelMgr.ModelMarch.clear();
  World.instance?.grid?.clearAllGrid();
  World.instance?.clearMapChange();
}

/** Asks anew for what is around the middle of the screen. */
export async function refresh(): Promise<void> {
  const world = World.instance;
  if (!world) return;
  const { x, y } = world.getStageCenterGridPos();
  await learn(world.tileMap.getGridRangePlus(x, y));
}

function cellOf(gx?: number, gy?: number): Cell {
  if (gx !== undefined || gy !== undefined) return [gx ?? 0, gy ?? 0];
  const { worldZoneId = 0, x, y } = Game.ModelMgr.ModelPlayer.getCmdPlayer() ?? {};
  return worldZoneId > 0 && x && y ? [x, y] : [0, 0];
}
