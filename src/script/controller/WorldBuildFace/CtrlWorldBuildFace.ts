import { only } from '../../../framework/base/only';
import { FW } from '../../../framework/FW';
import { CtrlImpl } from '../CtrlImpl';
import { PoolCacheWorldBuildFaceAni } from './WorldBuildFaceAni';
import type { WorldBuildFaceAni, WorldParam } from './WorldBuildFaceAni';

/** Lends the pictures of what stands on the map of the world. */
export class CtrlWorldBuildFace extends CtrlImpl {
  static override readonly __cname: string = 'CtrlWorldBuildFace';

  static get instance(): CtrlWorldBuildFace {
    return only(CtrlWorldBuildFace);
  }

  private readonly pool = FW.PoolMgr.getPoolCache(PoolCacheWorldBuildFaceAni);

  /** It shows nothing until it plays. */
  getFromPool(worldType: number, param?: WorldParam): WorldBuildFaceAni {
    return this.pool.getFromPool(worldType, param);
  }

  returnToPool(face: WorldBuildFaceAni | undefined): void {
    if (face) this.pool.returnToPool(face);
  }
}
