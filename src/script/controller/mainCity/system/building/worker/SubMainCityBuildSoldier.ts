import { Game } from '../../../../../Game';
import { buildFaces } from './faces';
import type { BuildFace } from './faces';
import { SubMainCityBuildBase } from './SubMainCityBuildBase';
import type { Face } from './SubMainCityBuildBase';

/** Shows a unit of soldiers. */
export class SubMainCityBuildSoldier extends SubMainCityBuildBase {
  static override readonly __cname: string = 'SubMainCityBuildSoldier';

  protected override takeFace(refId: number, level: number): Face {
    const face = buildFaces.getFromPool(refId, level);
    face.play();
    return face;
  }

  protected override returnFace(face: BuildFace): void {
    buildFaces.returnToPool(face);
  }

  protected override getNextLevel(): ReturnType<SubMainCityBuildBase['getNextLevel']> {
    const { RefSoldier, RefSoldierTypeLevel } = Game.RefMgr;
    const { type, level } = RefSoldier.getData(this.com.refId)!;
    const next = RefSoldierTypeLevel.getData({ type, level: level + 1 }, false);
    return next && { refId: next.id, level: next.level, name: next.name };
  }
}
