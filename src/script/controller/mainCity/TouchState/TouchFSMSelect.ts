/*
 * Keeps one thing selected from the press to the drop. `touchMove` writes the movement into the
 * shared select data, and `touchEnd` lets `release` and `drop` choose between moving, merging,
 * changing places and going back. The server's answer comes later, so an accepted drop leaves the
 * thing selected until `end` returns to the default state.
 */
import { Game } from '../../../Game';
import type { ComMainCityBuilding } from '../com/ComMainCityBuilding';
import { MainCityEntityType } from '../EntityMainCityBase';
import { BuildingUnderType } from '../grid/MainCityHelp';
import { MainCityRunningType } from '../MainCityRunningType';
import type { SystemMainCityBuilding } from '../system/building/SystemMainCityBuilding';
import type { Touch } from './TouchFSM';
import { TouchFSMStateBase } from './TouchFSMStateBase';

/** Something is selected. Fingers drag it, and what lies under it then decides what a drop does. */
export class TouchFSMSelect extends TouchFSMStateBase {
  static override readonly __cname: string = 'TouchFSMSelect';

  /**
   * Compared in `end` with the thing an answer belongs to; cleared on exit so that late answers
   * find no match.
   */
  private entityId = '';

  override onEnter(entityId: string): void {
    const { data } = this;
    this.entityId = data.selectEntityId = entityId;
    data.moveX = data.moveY = 0;
    // The wait for an earlier thing's answer must not hold up the new one.
    data.isBusy = false;
    data.changeState = true;
    this.city.runningType = MainCityRunningType.selectClick;
  }

  override onExit(): void {
    this.data.selectToId = undefined;
    this.entityId = '';
  }

  override touchBegin(touch: Touch): void {
    super.touchBegin(touch);
    const { entityId } = touch;
    // Pressing the selected thing again may begin a drag, so nothing changes yet.
    if (entityId === this.entityId) return;
    const isMass = [entityId, this.entityId].some((each) => this.convertIdToType(each) === MainCityEntityType.mass);
    if (!entityId || isMass || this.isNeedClickEntitty(entityId)) {
      this.fsm.switchTo('default');
      return;
    }
    // Changes the selection without leaving the state, so `onExit` doesn't run. `onEnter` asks for
    // a click to be handled, which the next line takes back, as this is only a press.
    this.onEnter(entityId);
    this.city.runningType = MainCityRunningType.default;
  }

  override touchMove(touch: Touch): void {
    super.touchMove(touch);
    const { city, data, entityId } = this;
    // Something fixed can't be dragged: the first movement ends its selection.
    if (city.building?.isFxiBuild(entityId)) {
      this.fsm.switchTo('default');
      return;
    }
    // Replaced and not added up, since each touch tells only the way gone in this frame.
    data.moveX = touch.x!;
    data.moveY = touch.y!;
    data.isMove = true;
    city.building?.moves.clearBulideTouchEndTween(entityId);
    city.building?.removeComposeEffect(entityId);
  }

  override touchEnd(touch: Touch): void {
    super.touchEnd(touch);
    if (!this.release(!!touch.isClick)) this.fsm.switchTo('default');
  }

  /** True if it stays selected. */
  private release(isClick: boolean): boolean {
    const { data, entityId } = this;
    // Has to be read before `selectToId` is cleared below; `drop` needs it to tell a change of
    // places from a move nearby.
    const isOverTarget = !!data.selectToId;
    data.isMove = false;
    data.selectToId = undefined;
    const { building } = this.city;
    const com = this.buildingOf(entityId);
    if (!building || !com) return false;
    if (!isClick && this.drop(building, com, isOverTarget)) return true;
    // Reached by a tap and by a refused drop. Both put the thing back, but only the tap keeps it
    // selected.
    building.moves.resetBuildingPos(entityId);
    return isClick;
  }

  /** False if it has to go back. `isOverTarget`: near enough to the middle of what lies below to change places with it. */
  private drop(building: SystemMainCityBuilding, com: ComMainCityBuilding, isOverTarget: boolean): boolean {
    const { data, entityId } = this;
    const { ModelBaseBuilding } = Game.ModelMgr;
    const { mainCityHelp } = this.city;
    const { underType, otherCanMove, refId, id } = mainCityHelp.getBuildingUnderInfo(com);
    // Empty ground has no id and counts as free; a building for which `isAwaitBuidle` holds
    // doesn't.
    const isFree = id === undefined || !ModelBaseBuilding.isAwaitBuidle(id);
    // The order matters: ground that is idle or can be cleared comes first, then merging, and only
    // then the distance. Over a different building that can't move away, a drop off its middle
    // looks for a place nearby; one on its middle changes places if the two kinds allow it and the
    // other isn't damaged, else it goes back.
    if (isFree && (underType === BuildingUnderType.idleGrid || otherCanMove)) {
      data.isBusy = true;
      void this.move(building, entityId);
    } else if (refId === undefined || id === undefined) return false;
    else if (isFree && underType === BuildingUnderType.sameBuilding) {
      data.isBusy = true;
      // It ends the selection by itself
      void building.merges.composeBuilding(entityId, refId, id);
    } else if (!isOverTarget) void this.moveNear(building, entityId, refId, id);
    else if (isFree && mainCityHelp.isBuildingSwap(com.refId, refId) && !ModelBaseBuilding.isBuildingDamageIng(id)) {
      data.isBusy = true;
      void this.swap(building, entityId, id);
    } else return false;
    return true;
  }

  private async move({ moves }: SystemMainCityBuilding, entityId: string): Promise<void> {
    // 0 means success, here and in `moveNear`.
    const isMoved = (await moves.moveBuilding(entityId)) === 0;
    if (!isMoved) moves.resetBuildingPos(entityId);
    moves.clearAni(entityId);
    if (isMoved) moves.showTouchEndAction(entityId);
    this.end(entityId);
  }

  private async moveNear({ moves }: SystemMainCityBuilding, entityId: string, refId: number, id: number): Promise<void> {
    if ((await moves.moveBuildingNear(entityId, refId, id)) === 0) moves.showTouchEndAction(entityId);
    else moves.resetBuildingPos(entityId);
    this.end(entityId);
  }

  private async swap({ moves }: SystemMainCityBuilding, entityId: string, id: number): Promise<void> {
    // Unlike the two moves, this answers something truthy on success.
    if (!(await moves.swapBuilding(entityId, id))) moves.resetBuildingPos(entityId);
    this.end(entityId);
  }

  /** Unless the player has turned to something else while the server answered. */
  private end(entityId: string): void {
    // If A is dropped and B is pressed before the answer for A arrives, `entityId` is B by then
    // and B stays selected.
    if (this.entityId === entityId) this.fsm.switchTo('default');
  }
}
