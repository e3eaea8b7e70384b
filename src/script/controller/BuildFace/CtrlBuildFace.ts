/*
 * Hands out building faces from one pool. A caller takes a face, plays it, and in the end either
 * returns it or has it removed, not both. Both ways accept `undefined`, so a caller needn't check
 * whether it has one.
 */
import { only } from '../../../framework/base/only';
import { FW } from '../../../framework/FW';
import { CtrlImpl } from '../CtrlImpl';
import { PoolCacheBuildFaceAni } from './BuildFaceAni';
import type { BuildFaceAni } from './BuildFaceAni';

/** Lends the pictures of buildings. */
export class CtrlBuildFace extends CtrlImpl {
  static override readonly __cname: string = 'CtrlBuildFace';

  static get instance(): CtrlBuildFace {
    return only(CtrlBuildFace);
  }

  private readonly pool = FW.PoolMgr.getPoolCache(PoolCacheBuildFaceAni);

  /** It shows nothing until it plays. */
  getFromPool(refId: number, level = 1, isDamage = false, isPresent = false): BuildFaceAni {
    return this.pool.getFromPool(refId, level, isDamage, isPresent);
  }

  returnToPool(face: BuildFaceAni | undefined): void {
    if (face) this.pool.returnToPool(face);
  }

  /** Destroys a face instead of returning it. */
  removeFaceAni(face: BuildFaceAni | undefined): void {
    if (!face) return;
    // Comes before `destroy`, so that the pool deals with a face that is still whole.
    this.pool.clearToPool(face);
    face.destroy();
  }
}
