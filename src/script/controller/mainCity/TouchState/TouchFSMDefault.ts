/*
 * Decides what a touch means while nothing is selected. A tap goes either to the worker of the
 * thing, by way of `clickEntityId`, or to the select state. If the player has quick dragging on,
 * the press itself already takes a present or selects, and `touchEnd` leaves presents alone.
 */
import { CmdBaseBuildingStatus } from '../../../../netProto/CmdInterface';
import { Game } from '../../../Game';
import { MainCityEntityType } from '../EntityMainCityBase';
import { MainCityRunningType } from '../MainCityRunningType';
import type { Touch } from './TouchFSM';
import { TouchFSMStateBase } from './TouchFSMStateBase';

/** The player wants things to follow his finger at once. */
const isQuick = (): boolean => Game.ModelMgr.ModelPlayer.getLastIsQuickDragOpen();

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
    if (!entityId || !isQuick()) return;
    // A present comes before a drag. After the switch, the moves and the end of this same touch
    // reach the select state, because `TouchFSM` asks for the current state each time.
    if (this.hasPresent(entityId)) this.city.building?.getSub(entityId)?.actions.onGetPresent();
    else if (this.isDraggedAtOnce(entityId)) this.fsm.switchTo('select', entityId);
  }

  override touchEnd(touch: Touch): void {
    super.touchEnd(touch);
    const { entityId, isClick } = touch;
    // The end of a drag selects nothing. With quick dragging the press has already asked for the
    // present, so the tap must not go on to select the building.
    if (!entityId || !isClick || (isQuick() && this.hasPresent(entityId))) return;
    if (this.isNeedClickEntitty(entityId)) {
      this.data.clickEntityId = entityId;
      this.city.runningType = MainCityRunningType.selectClick;
    } else this.fsm.switchTo('select', entityId);
  }

  /** It is taken as soon as a finger touches it. */
  private hasPresent(entityId: string): boolean {
    // Only entities of kind `build` are looked up; others count as having none.
    const entity = this.city.building?.getEntity(entityId);
    const row = entity?.kind === 'build' ? Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuilding(entity.com.id) : undefined;
    return row?.status === CmdBaseBuildingStatus.CmdBaseBuildingStatus_Present;
  }

  private isDraggedAtOnce(entityId: string): boolean {
    const com = this.buildingOf(entityId);
    if (!com) return false;
    // Soldiers can be dragged at once unless a tap on them is wanted by their worker; buildings
    // need `quickMove` 1 in their type's data.
    if (this.convertIdToType(entityId) === MainCityEntityType.soldier) return !this.isNeedClickEntitty(entityId);
    return Game.RefMgr.RefBaseBuildingType.getData(com.refId)?.quickMove === 1;
  }
}
