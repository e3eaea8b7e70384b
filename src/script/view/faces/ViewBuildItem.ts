import type { ShapeAt } from '../../../uikit';
import { Game } from '../../Game';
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
    const { CtrlBuildFace, CtrlSoldierFace } = Game.CtrlMgr;
    if (!Game.RefMgr.RefGoods.isBuildSoldier(refId)) {
      this.showFace(CtrlBuildFace, refId, level, isDamaged).play(false);
      return;
    }
    const scale = isInBattle ? Game.RefMgr.RefSoldier.getData(refId)?.offsetScale : undefined;
    const [idle, def] = [SoldierActionType.idle, SoldierType.def];
    this.showFace(CtrlSoldierFace, refId, idle, def, scale).play(idle, def);
  }

  updateFacePos(x: number, y: number): void {
    this.placeFace(x, y);
  }
}

export const classes: Classes = { 'ui://common/组件_通用_建筑': ViewBuildItem };
