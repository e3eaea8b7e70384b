/* oxlint-disable typescript/no-unsafe-declaration-merging -- the constructor takes over what the themes have */
import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { Game } from '../../script/Game';
import { ComWorldBuilding } from './com/ComWorldBuilding';
import { hearNews } from './news';
import { SceneWorld } from './SceneWorld';
import { TileMap } from './tile/TileMap';
import * as trips from './trips';
import { World } from './World';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlWorld: CtrlWorld;
  }
}

type Trips = typeof trips;

/** Scale to which the map is brought before the city opens. */
const LEAVING_SCALE = 2;

/** What cards of the map's things need. Each theme exports its functions by this name, and makes their types known here. */
const openers = import.meta.glob<object>(['../cards/openers/*.ts', '!../cards/openers/*.test.ts'], {
  eager: true,
  import: 'openers',
});

/** Leads the rest of the game to the map of the world, and opens the cards of what stands there. */
export class CtrlWorld extends CtrlImpl {
  static override readonly __cname: string = 'CtrlWorld';

  static get instance(): CtrlWorld {
    return only(CtrlWorld);
  }

  /** The map is being opened. */
  isGoingToWorld = false;

  constructor() {
    super({ ...openers, trips });
    hearNews(this);
  }

  get world(): World | undefined {
    return World.instance;
  }

  getTileMap(): Promise<TileMap> {
    return TileMap.getOrCreate();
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
    if (ok && Game.onWorld && isServed) await trips.refresh();
  }

  async onReconnectEnd1(ok: boolean): Promise<void> {
    if (!Game.onWorld) return;
    const { ModelCrossService: crossServer } = Game.ModelMgr;
    if (ok && (await crossServer.checkConnectCrossServerAndLogin(true))) {
      crossServer.checkWorldIsCrossService();
      await trips.refresh();
    } else if (crossServer.isNowInOtherServer || crossServer.isloginModeSee) await Game.CtrlMgr.CtrlUI.worldToMainCity();
  }

  // ---- The map ----

  playChangeSceneAni(): void {
    this.world?.setNodeScaleAni(LEAVING_SCALE, { isChangeScene: true });
  }

  /** What stood on a cell is gone, or something else stands there now. */
  removeGridEntityId(gridId: number): void {
    this.world?.removeEntity(ComWorldBuilding.getEntityId(gridId), true);
  }

  /** Whether a fort of the player's league waits for its place. */
  isHaveCreatWorldBuild(): boolean {
    return !!this.world?.grid?.site.isShown;
  }

  // ---- Marches ----

  /** The camera goes along with a march from now on, or with none. */
  setFollowMarchId(id?: number): void {
    this.world?.march?.setFollowMarchId(id);
  }

  removeMarchById(id: number): void {
    this.world?.march?.removeMarchById(id);
  }

  removeMarchAll(): void {
    this.world?.march?.removeMarchAll();
  }

  /** Those that are missing come with the next frame. */
  updateMarchAll(): void {
    this.world?.march?.changeCmdMarch();
  }
}

export interface CtrlWorld extends Trips {}
