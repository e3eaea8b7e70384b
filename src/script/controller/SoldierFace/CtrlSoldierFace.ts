/*
 * Picks between two pools when a soldier's picture is borrowed, and finds the right one again when
 * it is given back. The choice rests on whether a package for the action is registered, not on
 * whether it is loaded. The borrower calls play on what it gets and hands it back through
 * returnToPool.
 */
import { only } from '../../../framework/base/only';
import { FW } from '../../../framework/FW';
import type { SoldierActionType, SoldierShowType, SoldierType } from '../../view/faces/soldierLook';
import { CtrlImpl } from '../CtrlImpl';
import { SoldierFace } from './SoldierFace';
import { PoolCacheSoldierFaceAni, SoldierFaceAni } from './SoldierFaceAni';
import { PoolCacheSoldierFaceFrame } from './SoldierFaceFrame';
import type { SoldierFaceFrame } from './SoldierFaceFrame';

/** Lends the pictures of soldiers: moving ones where there are any for the action. */
export class CtrlSoldierFace extends CtrlImpl {
  static override readonly __cname: string = 'CtrlSoldierFace';

  static get instance(): CtrlSoldierFace {
    return only(CtrlSoldierFace);
  }

  private readonly moving = FW.PoolMgr.getPoolCache(PoolCacheSoldierFaceAni);
  private readonly still = FW.PoolMgr.getPoolCache(PoolCacheSoldierFaceFrame);

  /** It shows nothing until it plays. */
  getFromPool(
    refId: number,
    action: SoldierActionType,
    _side: SoldierType,
    scale?: number | null,
    showType?: SoldierShowType | null,
  ): SoldierFaceAni | SoldierFaceFrame {
    // Only the first package of the lookups is asked for. With just "x_idle" present, an attack of
    // "x" gives "x_idle" and moves; with just "x_move" it gives "x", which doesn't exist, so the
    // still picture is taken.
    const name = SoldierFace.getPkgName(refId, SoldierFace.getActionNameByActionType(action));
    // The still picture takes neither scale nor showType.
    return SoldierFace.isHaveAniByPkgName(name) ? this.moving.getFromPool(refId, scale, showType) : this.still.getFromPool(refId);
  }

  returnToPool(face: SoldierFaceAni | SoldierFaceFrame | undefined): void {
    // The class tells which pool a face came from, so a new kind of face needs its own branch
    // here. Undefined is ignored.
    if (face instanceof SoldierFaceAni) this.moving.returnToPool(face);
    else if (face) this.still.returnToPool(face);
  }
}
