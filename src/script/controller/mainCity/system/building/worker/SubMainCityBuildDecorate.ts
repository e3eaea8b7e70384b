import { buildFaces } from './faces';
import type { BuildFace } from './faces';
import { SubMainCityBuildBase } from './SubMainCityBuildBase';
import type { Face } from './SubMainCityBuildBase';

/** Shows a decoration. */
export class SubMainCityBuildDecorate extends SubMainCityBuildBase {
  static override readonly __cname: string = 'SubMainCityBuildDecorate';

  protected override takeFace(refId: number, level: number): Face {
    const face = buildFaces.getFromPool(refId, level);
    face.play();
    return face;
  }

  protected override returnFace(face: BuildFace): void {
    buildFaces.returnToPool(face);
  }
}
