/*
 * Runs the long press shared by the touch states of the city, and looks up what was touched.
 * touchBegin arms the press by storing the entity, onUpdate fills the progress until the result
 * lands in longPressOKEntityData, and touchMove or touchEnd disarm it. All of it lives in
 * MainCitySelectData.instance, not in the state object, so a press outlasts a change of state.
 */
import { FSMState } from '../../../../framework/fsm/FSMState';
import { CmdSoldierStatus } from '../../../../netProto/CmdInterface';
import { Game } from '../../../Game';
import { MassType } from '../../../model/ModelBaseMass';
import { ComMainCityBuilding } from '../com/ComMainCityBuilding';
import { MainCityEntityType } from '../EntityMainCityBase';
import type { MainCity } from '../MainCity';
import { MainCitySelectData } from '../MainCitySelectData';
import type { Touch, TouchFSM } from './TouchFSM';

/** Of a long press in each frame: it takes 25 of them. */
const PRESS_STEP = 4;

/** What touches do in every state: holding something down for a while offers more to do with it. */
export class TouchFSMStateBase extends FSMState {
  static override readonly __cname: string = 'TouchFSMStateBase';

  protected readonly data = MainCitySelectData.instance;

  constructor(
    name: string,
    protected readonly fsm: TouchFSM,
  ) {
    super(name);
  }

  protected get city(): MainCity {
    return this.fsm.mainCity;
  }

  touchBegin({ entityId }: Touch): void {
    // The old click and long press are dropped before the early return, so a touch on empty ground
    // clears them too.
    const { data } = this;
    data.clickEntityId = data.longPressEntityId = undefined;
    data.endLongPress();
    if (!entityId || !this.isLongPressState() || !this.isCanLongPress(entityId)) return;
    data.longPressEntityId = entityId;
    data.longPressProgress = 0;
  }

  /**
   * Ends the arming only. The progress keeps its value until the next touchBegin sets it to 0.
   */
  touchMove(_touch: Touch): void {
    this.data.longPressEntityId = undefined;
  }

  /** After a long press the release is no tap. */
  touchEnd(touch: Touch): void {
    this.data.longPressEntityId = undefined;
    // Changes the caller's own object, so a subclass has to call this before it reads entityId to
    // handle a tap.
    if (this.data.longPressOKEntityData.entityId) touch.entityId = undefined;
  }

  override onUpdate(): boolean {
    const { data } = this;
    const { longPressEntityId: entityId, longPressOKEntityData: pressed } = data;
    // A filled entityId means that this press is complete, which keeps it from firing again while
    // the finger stays down.
    if (!entityId || pressed.entityId) return true;
    // Counts frames, not time: 25 steps of 4 come to 100, and a lower frame rate makes the press
    // longer.
    data.longPressProgress = Math.min(data.longPressProgress + PRESS_STEP, data.longPressProgressMax);
    if (data.longPressProgress < data.longPressProgressMax) return true;
    const com = this.buildingOf(entityId);
    if (com) Object.assign(pressed, { refId: com.refId, level: com.level });
    pressed.entityId = entityId;
    data.longPressEntityId = undefined;
    return true;
  }

  /**
   * A state that returns false here gets no long presses, as touchBegin then never arms one.
   */
  protected isLongPressState(): boolean {
    return true;
  }

  protected resetSelectData(): void {
    const { data } = this;
    data.selectEntityId = data.clickEntityId = undefined;
    data.endLongPress();
    data.isMove = data.isBusy = false;
  }

  // ---- What was touched ----

  protected convertIdToType(entityId: string | undefined): MainCityEntityType | undefined {
    return entityId === undefined ? undefined : this.city.getEntity(entityId)?.getEntityType();
  }

  protected buildingOf(entityId: string | undefined): ComMainCityBuilding | undefined {
    return this.city.building?.getEntity(entityId)?.getCom(ComMainCityBuilding);
  }

  /** A tap makes it do something instead of selecting it. */
  protected isNeedClickEntitty(entityId: string): boolean {
    const com = this.buildingOf(entityId);
    if (!com) return false;
    if (this.convertIdToType(entityId) !== MainCityEntityType.soldier)
      return !!Game.RefMgr.RefBaseBuildingType.get(com.refId)?.isShoushangdejulong();
    // Without a row the status is undefined, which equals neither value, so the unit is selected
    // like any other.
    const status = Game.ModelMgr.ModelSoldier.getCmdSoldier(com.id)?.status;
    return status === CmdSoldierStatus.waitingFix || status === CmdSoldierStatus.damaging;
  }

  private isCanLongPress(entityId: string): boolean {
    const com = this.buildingOf(entityId);
    // Decorations have numbers of their own
    const isDecoration = this.city.building?.getEntity(entityId)?.kind === 'decorate';
    // The kind is tested before the row is fetched by id, since the id of a decoration might fetch
    // the row of some building.
    if (!com || isDecoration || !Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuilding(com.id)) return false;
    if (this.convertIdToType(entityId) === MainCityEntityType.soldier)
      return Game.ModelMgr.ModelSoldier.getCmdSoldier(com.id)?.status !== CmdSoldierStatus.building;
    // Only a known fix_building type is refused; a type without data passes.
    return Game.RefMgr.RefBaseBuildingType.getData(com.refId)?.massType !== MassType.fix_building;
  }
}
