import { FW } from '../../framework/FW';
import { only } from '../../framework/base/only';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { SceneWorld } from './SceneWorld';
import { TileMap } from './tile/TileMap';
import { World } from './World';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlWorld: CtrlWorld;
  }
}

/** Leads the rest of the game to the map of the world. */
export class CtrlWorld extends CtrlImpl {
  static override readonly __cname: string = 'CtrlWorld';

  static get instance(): CtrlWorld {
    return only(CtrlWorld);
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

  /** Has everything look at the map again. */
  clearWorldChange(): void {
    this.world?.clearMapChange();
  }
}
