import type { ShapeAt } from '../../../uikit';
import { Game } from '../../Game';
import { later } from '../../later';
import type { Classes } from '../ViewMgr';
import { FaceCell } from './FaceCell';
import { SoldierActionType, SoldierType } from './soldierLook';

declare module '../../../uikit/views' {
  interface ViewClasses {
    'ui://common/组件_通用_建筑': ViewBuildItem;
  }
}

/** Whatever stands in the player's city: a building or soldiers. */
export class ViewBuildItem extends FaceCell<ShapeAt<'ui://common/组件_通用_建筑'>> {
  updateByRefId(refId: number, level = 1, isInBattle = false, isDamaged = false): void {
    const { RefBaseBuildingLevel, RefGoods, RefSoldier } = Game.RefMgr;
    if (!RefGoods.isBuildSoldier(refId)) {
      const face = this.showFace(later.buildFace, refId, level, isDamaged);
      if (face) face.play(false);
      else this.showPicture(RefBaseBuildingLevel.getData({ id: refId, level }, false)?.icon2 ?? RefGoods.getRef(refId)?.icon);
      return;
    }
    const scale = isInBattle ? RefSoldier.getData(refId)?.offsetScale : undefined;
    const face = this.showFace(later.soldierFace, refId, SoldierActionType.idle, SoldierType.def, scale);
    if (face) face.play(SoldierActionType.idle, SoldierType.def);
    else this.showPicture(RefGoods.getRef(refId)?.icon);
  }

  updateFacePos(x: number, y: number): void {
    this.placeFace(x, y);
  }
}

export const classes: Classes = { 'ui://common/组件_通用_建筑': ViewBuildItem };
