import { Game } from '../../../../../Game';
import type { BuildFaceAni } from '../../../../BuildFace/BuildFaceAni';
import { SubMainCityBuildBase } from './SubMainCityBuildBase';

/** Shows a decoration. */
export class SubMainCityBuildDecorate extends SubMainCityBuildBase {
  static override readonly __cname: string = 'SubMainCityBuildDecorate';

  protected override takeFace(refId: number, level: number): BuildFaceAni {
    const face = Game.CtrlMgr.CtrlBuildFace.getFromPool(refId, level);
    face.play();
    return face;
  }

  protected override returnFace(face: BuildFaceAni): void {
    Game.CtrlMgr.CtrlBuildFace.returnToPool(face);
  }

  // Repairs go by numbers, and a building may have the same

  override isRepairing(): boolean {
    return false;
  }
  override isAwaitRepair(): boolean {
    return false;
  }
}
