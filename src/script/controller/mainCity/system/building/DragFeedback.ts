import { FW } from '../../../../../framework/FW';
import { TimeUtil } from '../../../../../framework/utils/TimeUtil';
import type { ViewAt } from '../../../../../uikit';
import { Game } from '../../../../Game';
import { countdown } from '../../../../utils/countdown';
import { EventCenterEventType } from '../../../EventCenter';
import type { ComMainCityBuilding } from '../../com/ComMainCityBuilding';
import { EntityMainCityBuilding } from '../../entity/EntityMainCityBuilding';
import { BuildingUnderType } from '../../grid/MainCityHelp';
import type { BuildingUnder } from '../../grid/MainCityHelp';
import type { SystemMainCityBuilding } from './SystemMainCityBuilding';
import type { SubMainCityBuildBase } from './worker/SubMainCityBuildBase';

const FRAME = 'ui://mainCity/组件_建筑选择';
const PLATE = 'ui://mainCity/组件_建筑名牌';
const PRESS = 'ui://mainCity/组件_长按进度';

/** Above the ground, below what is selected. */
const FRAME_ORDER = 10_000;
/** How far below the middle of its ground its name stands, in pixels for each cell of its width. */
const PLATE_DISTANCE = 45;
/** A shorter press may still become a tap. */
const PRESS_SHOWN = 30;
/** How near two must be to change places, in pixels for each cell of their width. */
const SWAP_DISTANCE = 56;

/** The frame around what is selected, and what a drop would do. */
export class DragFeedback {
  private frame: ViewAt<typeof FRAME> | undefined;
  /** Its name. */
  private plate: ViewAt<typeof PLATE> | undefined;
  private framed: EntityMainCityBuilding | undefined;
  private press: ViewAt<typeof PRESS> | undefined;
  private pressed: EntityMainCityBuilding | undefined;

  /** Shows what it would become, while the dragged one fades. */
  private target: SubMainCityBuildBase | undefined;
  private dragged: SubMainCityBuildBase | undefined;
  /** Would merge, too, and lean towards the dragged one. */
  private leaning: readonly SubMainCityBuildBase[] = [];

  constructor(private readonly system: SystemMainCityBuilding) {}

  update(): void {
    const { select } = this.system;
    // A drop has ended it, though the server hasn't answered yet
    const entity = select.isBusy ? undefined : this.system.getEntity(select.selectEntityId);
    if (entity) {
      this.createBuildingSelectFrame(entity);
      this.placeFrame(entity.com);
    } else this.removeBuildingSelectFrame();
    this.showDrop(select.isMove ? entity : undefined);
    Game.CtrlMgr.CtrlUI.makeRoom(this, !!entity && (select.isMove || this.hasSteps(entity)));
    this.showPress(select.longPressProgress > PRESS_SHOWN ? this.system.getEntity(select.longPressEntityId) : undefined);
  }

  destroy(): void {
    this.removeBuildingSelectFrame();
    this.endPreview();
    this.showPress(undefined);
  }

  /** What can be done with it takes a row of buttons, where others have a single one. */
  private hasSteps({ id }: EntityMainCityBuilding): boolean {
    return this.system.menus.isOpen || !!this.system.getSub(id)?.handle.hasSteps;
  }

  // ---- The frame ----

  private createBuildingSelectFrame(entity: EntityMainCityBuilding): void {
    if (entity === this.framed) return;
    this.removeBuildingSelectFrame();
    this.framed = entity;
    const { com, isFixed } = entity;
    const goods = Game.RefMgr.RefGoods.getRef(com.refId);
    const type = Game.RefMgr.RefBaseBuildingType.getData(com.refId, false);
    const frame = FW.PackageMgr.getOrCreateCom2(FRAME);
    const plate = FW.PackageMgr.getOrCreateCom2(PLATE);
    if (!frame || !plate || !goods) return;
    this.frame = frame;
    this.plate = plate;
    frame.tmc('类型').select(`${goods.rangeX}_${goods.rangeY}`);
    frame.sortingOrder = FRAME_ORDER;
    this.system.getGCompont(isFixed ? 'default' : 'zorderBuildMove')!.addChild(frame);
    plate.tm('文本_名字').text = goods.name;
    plate.tm('文本_等级').visible = !type || !!type.showLv;
    plate.tm('文本_等级').fill({ level: com.level });
    plate.toParent(this.system.getGCompont('buildingLongPressFlag')!);
    this.showTimeLeft(plate, entity);
    Game.dispatchEvent(EventCenterEventType.selectBuilding, com.refId);
    const sound = type ? type.clickMusic || 'xuanzhonganniu' : Game.RefMgr.RefSoldier.getData(com.refId)?.clickMusic;
    if (sound) Game.CtrlMgr.CtrlMusic.playSound(sound);
  }

  private placeFrame({ x, y, refId }: ComMainCityBuilding): void {
    this.frame?.setXY(x, y);
    this.plate?.setXY(x, y + PLATE_DISTANCE * this.system.ecs.mainCityHelp.getBuildingXYCount(refId).x);
  }

  removeBuildingSelectFrame(): void {
    if (!this.framed) return;
    for (const view of [this.frame, this.plate]) if (view) FW.PackageMgr.returnToPool2(view);
    this.frame = this.plate = this.framed = undefined;
  }

  /** Some decorations don't last for ever. */
  private showTimeLeft(plate: ViewAt<typeof PLATE>, { com, kind }: EntityMainCityBuilding): void {
    const endOf = (): number | undefined =>
      kind === 'decorate' ? Game.ModelMgr.ModelBaseBuilding.getCmdDecorateBuilding(com.id)?.continueTime : undefined;
    plate.tmc('倒计时').isOn = !!endOf();
    countdown(plate, {
      until: endOf,
      tick: (seconds) => (plate.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr2(seconds)),
    });
  }

  // ---- A drag ----

  /** Let go now, the dragged one would merge. */
  get isOverPartner(): boolean {
    return !!this.target;
  }

  /** What would become of the dragged one if the player let go of it now. */
  private showDrop(entity: EntityMainCityBuilding | undefined): void {
    const { select, ecs } = this.system;
    select.selectToId = undefined;
    if (!entity) {
      this.endPreview();
      this.showGround('空');
      return;
    }
    const under = ecs.mainCityHelp.getBuildingUnderInfo(entity.com);
    const isFree = canTake(entity, under);
    if (!isFree) select.selectToId = this.findSwap(entity.com, under);
    this.preview(entity, canMerge(entity.com, under) ? this.subOf(entity.com.refId, under.id!) : undefined);
    this.showGround(this.target ? '无' : isFree ? '可以放置' : '不能放置');
  }

  private showGround(page: '空' | '可以放置' | '不能放置' | '无'): void {
    this.frame?.tmc('选择底').select(page);
    if (this.plate) this.plate.visible = page !== '无';
  }

  /**
   * One of the same size, if the dragged one has nearly covered it and the land lets both change places. Equal ones merge or stay
   * where they are.
   */
  private findSwap(com: ComMainCityBuilding, under: Readonly<BuildingUnder>): string | undefined {
    const { mainCityHelp } = this.system.ecs;
    const { ModelBaseBuilding, ModelSoldier } = Game.ModelMgr;
    const { id, lastDistance = Infinity, refId: other, underType } = under;
    if (underType !== BuildingUnderType.otherBuilding || id === undefined || other === undefined) return undefined;
    if (!mainCityHelp.isBuildingSwap(com.refId, other)) return undefined;
    if (lastDistance > SWAP_DISTANCE * mainCityHelp.getBuildingXYCount(com.refId).x) return undefined;
    if (ModelBaseBuilding.isBuildingDamageIng(id) || ModelBaseBuilding.isAwaitBuidle(id)) return undefined;
    const place = ModelBaseBuilding.getBuildData(id, other);
    if (!place || !this.suits(other, com) || !this.suits(com.refId, place)) return undefined;
    return ModelSoldier.isSoldierDamageIng(id) ? undefined : EntityMainCityBuilding.getBuildEntityId(other, id);
  }

  /** Whether something could stand on the land of another one. */
  private suits(refId: number, { gx, gy }: { readonly gx: number; readonly gy: number }): boolean {
    const { mainCityHelp } = this.system.ecs;
    return mainCityHelp.isBuildingGridPosEvery(refId, gx, gy, mainCityHelp.isGridSameProperty);
  }

  private subOf(refId: number, id: number): SubMainCityBuildBase | undefined {
    return this.system.getSub(EntityMainCityBuilding.getBuildEntityId(refId, id));
  }

  private preview({ id, com }: EntityMainCityBuilding, target: SubMainCityBuildBase | undefined): void {
    if (target === this.target) return;
    this.endPreview();
    if (!target?.addPreViewForce()) return;
    this.target = target;
    this.dragged = this.system.getSub(id)!;
    this.dragged.isNeedHide = true;
    this.dragged.playBuildFadeOut();
    if (!Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('quick_compose')) return;
    const [, ...others] = this.system.ecs.groups.getTlComposeBuilding(target.com.id, com.id, com.refId);
    this.leaning = others.flatMap((other) => this.subOf(com.refId, other) ?? []);
    for (const sub of this.leaning) sub.playBuildingToCompose(true, com);
  }

  private endPreview(): void {
    const { target, dragged, leaning } = this;
    if (!target) return;
    this.target = this.dragged = undefined;
    this.leaning = [];
    // The server may have changed any of them meanwhile
    if (!target.destroyed) target.removePreViewForce();
    for (const sub of leaning) if (!sub.destroyed) sub.playBuildingToCompose(false);
    if (!dragged || dragged.destroyed) return;
    dragged.clearTween();
    dragged.isNeedHide = false;
  }

  /** Ends what shows the next level, if it belongs to another building than this. */
  clearPreView(entityId: string): void {
    if (this.target?.entity.id !== entityId) this.endPreview();
  }

  // ---- A long press ----

  private showPress(entity: EntityMainCityBuilding | undefined): void {
    if (entity !== this.pressed) {
      if (this.press) FW.PackageMgr.returnToPool2(this.press);
      this.press = undefined;
      this.pressed = entity;
      // It would offer to tear it down
      if (entity && Game.RefMgr.isBuildCanDelete(entity.com.refId)) {
        this.press = FW.PackageMgr.getOrCreateCom2(PRESS);
        this.press?.setXY(entity.com.x, entity.com.y);
        this.press?.toParent(this.system.getGCompont('buildingLongPressFlag')!);
      }
    }
    if (!this.press) return;
    const bar = this.press.tm('进度条_建筑长按');
    bar.max = this.system.select.longPressProgressMax;
    bar.value = this.system.select.longPressProgress;
  }
}

/** Whether the ground can take it, or what stands there can merge with it. */
function canTake({ com, kind }: EntityMainCityBuilding, { underType, id, otherCanMove }: Readonly<BuildingUnder>): boolean {
  if (underType !== BuildingUnderType.sameBuilding) return underType === BuildingUnderType.idleGrid || !!otherCanMove;
  const { ModelSoldier } = Game.ModelMgr;
  return kind !== 'soldier' || (ModelSoldier.isSoldierIdle(com.id) && ModelSoldier.isSoldierIdle(id!));
}

function canMerge({ refId, id }: ComMainCityBuilding, under: Readonly<BuildingUnder>): boolean {
  if (under.underType !== BuildingUnderType.sameBuilding) return false;
  const { ModelBaseBuilding } = Game.ModelMgr;
  return ModelBaseBuilding.isCanComposeBuilding(refId, id) && ModelBaseBuilding.isCanComposeBuilding(refId, under.id!);
}
