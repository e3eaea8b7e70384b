import type { ShapeAt } from '../../../uikit';
import { Game } from '../../Game';
import { later } from '../../later';
import type { Classes } from '../ViewMgr';
import { FaceCell } from './FaceCell';
import { SoldierActionType, SoldierShowType, SoldierType } from './soldierLook';

declare module '../../../uikit/views' {
  interface ViewClasses {
    'ui://common/组件_通用_士兵': ViewSoldierItem;
    'ui://skill_common/com_common_soldier': ViewSoldierItem;
  }
}

/** A soldier. */
export class ViewSoldierItem extends FaceCell<ShapeAt<'ui://common/组件_通用_士兵'>> {
  /** His picture. */
  updateByRefId(refId: number): void {
    this.resetItem();
    this.showPicture(Game.RefMgr.RefGoods.getRef(refId)?.icon);
  }

  /** As he stands or moves. In battles his row says how large he is. */
  updateAniByRefId(
    refId: number,
    side: SoldierType | null = SoldierType.def,
    action: SoldierActionType | null = SoldierActionType.idle,
    showType?: SoldierShowType | null,
    scale?: number | null,
  ): void {
    const isInBattle = showType === SoldierShowType.battle;
    const size = (isInBattle ? Game.RefMgr.RefSoldier.getData(refId)?.offsetScale : scale) ?? 1;
    const [does, stands] = [action ?? SoldierActionType.idle, side ?? SoldierType.def];
    const face = this.showFace(later.soldierFace, refId, does, stands, size, showType);
    if (face) face.play(does, stands);
    else this.updateByRefId(refId);
  }
}

export const classes: Classes = {
  'ui://common/组件_通用_士兵': ViewSoldierItem,
  'ui://skill_common/com_common_soldier': ViewSoldierItem,
};
