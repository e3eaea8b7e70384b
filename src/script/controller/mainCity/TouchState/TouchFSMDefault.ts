import { CmdBaseBuildingStatus } from '../../../../netProto/CmdInterface';
import { Game } from '../../../Game';
import { MainCityEntityType } from '../EntityMainCityBase';
import { MainCityRunningType } from '../MainCityRunningType';
import type { Touch } from './TouchFSM';
import { TouchFSMStateBase } from './TouchFSMStateBase';

/** Nothing is selected: fingers move the map, and a tap selects. */
export class TouchFSMDefault extends TouchFSMStateBase {
  static override readonly __cname: string = 'TouchFSMDefault';

  override onEnter(): void {
    this.resetSelectData();
    this.data.changeState = true;
  }

  override touchBegin(touch: Touch): void {
    super.touchBegin(touch);
    const { entityId } = touch;
    if (!entityId || !Game.ModelMgr.ModelPlayer.getLastIsQuickDragOpen()) return;
    if (this.isDraggedAtOnce(entityId)) this.fsm.switchTo('select', entityId);
  }

  override touchEnd(touch: Touch): void {
    super.touchEnd(touch);
    const { entityId, isClick } = touch;
    if (!entityId || !isClick) return;
    if (this.isNeedClickEntitty(entityId)) {
      this.data.clickEntityId = entityId;
      this.city.runningType = MainCityRunningType.selectClick;
    } else this.fsm.switchTo('select', entityId);
  }

  /** A present is taken instead. */
  private isDraggedAtOnce(entityId: string): boolean {
    const com = this.buildingOf(entityId);
    if (!com) return false;
    if (this.convertIdToType(entityId) === MainCityEntityType.soldier) return !this.isNeedClickEntitty(entityId);
    const { status } = Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuilding(com.id) ?? {};
    if (status === CmdBaseBuildingStatus.CmdBaseBuildingStatus_Present) {
      this.city.building?.getSub(entityId)?.actions.onGetPresent();
      return false;
    }
    return Game.RefMgr.RefBaseBuildingType.getData(com.refId)?.quickMove === 1;
  }
}
