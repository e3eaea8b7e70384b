import type { ShapeAt } from '../../../uikit';
import { Game } from '../../Game';
import type { Classes } from '../ViewMgr';
import { FaceCell } from './FaceCell';
import { SoldierActionType, SoldierShowType, SoldierType } from './soldierLook';

declare module '../../../uikit/views' {
  interface ViewClasses {
    'ui://common/组件_通用_士兵': ViewSoldierItem;
    'ui://skill_common/com_common_soldier': ViewSoldierItem;
  }
}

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
    this.showFace(Game.CtrlMgr.CtrlSoldierFace, refId, does, stands, size, showType).play(does, stands);
  }
}

export const classes: Classes = {
  'ui://common/组件_通用_士兵': ViewSoldierItem,
  'ui://skill_common/com_common_soldier': ViewSoldierItem,
};
