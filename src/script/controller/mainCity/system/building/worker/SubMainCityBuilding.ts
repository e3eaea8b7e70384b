import { CmdBaseBuildingStatus } from '../../../../../../netProto/CmdInterface';
import { Game } from '../../../../../Game';
import { buildFaces } from './faces';
import type { BuildFace } from './faces';
import { SubMainCityBuildBase } from './SubMainCityBuildBase';
import type { Face } from './SubMainCityBuildBase';

const { CmdBaseBuildingStatus_Damage: DAMAGED, CmdBaseBuildingStatus_Present: PRESENT } = CmdBaseBuildingStatus;

/** Shows a building. */
export class SubMainCityBuilding extends SubMainCityBuildBase {
  static override readonly __cname: string = 'SubMainCityBuilding';

  protected override takeFace(): Face {
    const { id, refId, level } = this.com;
    const status = Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuilding(id)?.status;
    this.system.fixed.removeRuin(refId);
    const face = buildFaces.getFromPool(refId, level, status === DAMAGED, status === PRESENT);
    face.play();
    return face;
  }

  protected override returnFace(face: BuildFace): void {
    buildFaces.returnToPool(face);
  }
}
