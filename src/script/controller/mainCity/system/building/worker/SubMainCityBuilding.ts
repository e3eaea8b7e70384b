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

  protected override takeFace(refId: number, level: number): Face {
    const status = Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuilding(this.com.id)?.status;
    this.system.fixed.removeRuin(refId);
    const face = buildFaces.getFromPool(refId, level, status === DAMAGED, status === PRESENT);
    face.play();
    return face;
  }

  protected override returnFace(face: BuildFace): void {
    buildFaces.returnToPool(face);
  }

  protected override getNextLevel(): ReturnType<SubMainCityBuildBase['getNextLevel']> {
    const { refId } = this.com;
    const level = this.com.level + 1;
    const type = Game.RefMgr.RefBaseBuildingType.getData(refId);
    return type && Game.RefMgr.RefBaseBuildingLevel.getData({ id: refId, level }, false) && { refId, level, name: type.name };
  }
}
