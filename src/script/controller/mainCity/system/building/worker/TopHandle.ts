import { clock, stopTweens, tween } from '../../../../../../engine';
import { FW } from '../../../../../../framework/FW';
import { CmdBaseBuildingStatus } from '../../../../../../netProto/CmdInterface';
import type { Component, UIObject, ViewAt } from '../../../../../../uikit';
import { Game } from '../../../../../Game';
import type { RefBaseBuildingType } from '../../../../../ref/RefBaseBuildingType';
import type { GuideGoal } from '../../../../building/functions';
import { CONTROLS } from './controls';
import type { ControlKind } from './controls';
import type { SubMainCityBuildBase } from './SubMainCityBuildBase';

/** Higher than usual above large grounds, by the cells of both sides together. Pixels. */
const LIFTED: Readonly<Record<number, number>> = { 6: -60, 8: -100 };
/** Dwellings are many: their coins lie on the roof, where they hide nobody who stands behind. Pixels. */
const ON_ROOF = 64;

/** Milliseconds for which the tutorial points at something that may also be ignored. */
const HINT_TIME = 5000;

const { CmdBaseBuildingStatus_Damage: DAMAGED, CmdBaseBuildingStatus_Perfect: WHOLE } = CmdBaseBuildingStatus;

export interface Guide extends GuideGoal {
  readonly guideType?: string;
  readonly isTimeout?: number;
}

/** The control above a building: what it offers, and its buttons. */
export class TopHandle {
  private kind: ControlKind | undefined;
  private com: ViewAt<(typeof CONTROLS)[ControlKind]['view']> | undefined;
  private lift = 0;
  /** Whether something in it moves on and on; nothing until that is known. */
  private isPulsing: boolean | undefined;
  /** The tutorial points at its main button. */
  private goal: GuideGoal | undefined;

  /** Nothing for units. */
  readonly type: RefBaseBuildingType | undefined;

  constructor(readonly sub: SubMainCityBuildBase) {
    this.type = Game.RefMgr.RefBaseBuildingType.get(sub.com.refId, false);
  }

  get isSelected(): boolean {
    return this.sub.system.select.selectEntityId === this.sub.entity.id;
  }

  owns(control: UIObject): boolean {
    return control === this.com;
  }

  get hasSteps(): boolean {
    return this.kind === 'forge';
  }

  get canDelete(): boolean {
    return Game.RefMgr.isBuildCanDelete(this.sub.com.refId);
  }

  // ---- Which one, and where ----

  /** Every third frame. */
  updateBuildingTopHandleVisible(visible: boolean): void {
    if (this.sub.entity.kind === 'decorate') return;
    if (!visible) {
      if (this.com) this.com.visible = false;
      return;
    }
    const kind = this.choose();
    if (!kind || kind !== this.kind) this.removeBuildingTopHandle();
    if (!kind) return;
    const control = CONTROLS[kind];
    const isWanted = control.isWanted?.(this) ?? true;
    if (isWanted && !this.com) this.make(kind);
    if (!this.com) return;
    // Its own pictures load meanwhile
    this.com.visible = isWanted && !this.sub.getPlayFace()?.isLoading;
    if (isWanted) control.fill(this.com as never, this);
  }

  private choose(): ControlKind | undefined {
    const { sub, type } = this;
    const { id } = sub.com;
    const { ModelBaseBuilding } = Game.ModelMgr;
    if (sub.isAwaitRepair() || sub.isRepairing() || ModelBaseBuilding.isAwaitBuidle(id)) return undefined;
    const status = (type && ModelBaseBuilding.getCmdBaseBuilding(id)?.status) ?? WHOLE;
    if (status === DAMAGED) return type?.isBaozang() ? 'treasure' : 'damaged';
    if (status !== WHOLE) return 'present';
    const isIdle = type?.isMinju() && !ModelBaseBuilding.getWorkDwellingById(id);
    if (isIdle && !this.isShowDelete()) return undefined;
    return type?.data.key === 'duanzaochang' ? 'forge' : 'whole';
  }

  private make(kind: ControlKind): void {
    const { view, bind } = CONTROLS[kind];
    const com = FW.PackageMgr.getOrCreateCom2(view);
    if (!com) return;
    this.kind = kind;
    this.com = com;
    const isRuin = kind === 'damaged' || kind === 'treasure';
    const [columns, rows] = (!isRuin && this.type?.data.range) || [0, 0];
    this.lift = LIFTED[columns + rows] ?? 0;
    bind(com as never, this.sub);
    com.toParent(this.sub.system.getGCompont('buildingTopHandleFlag')!);
    this.updateBuildeingTopHandlePos(true);
  }

  /** Every frame. */
  updateBuildeingTopHandlePos(visible: boolean): void {
    const { x, y } = this.sub.com;
    // What is selected has its name there
    const lift = this.type?.isMinju() && this.kind === 'whole' && !this.isSelected ? ON_ROOF : this.lift;
    if (visible) this.com?.setXY(x, y + lift);
  }

  removeBuildingTopHandle(): void {
    const { com } = this;
    if (!com) return;
    this.removeBuildingCustiomGuide();
    this.sub.actions.removeBaozangOpenEff();
    this.com = this.kind = this.isPulsing = undefined;
    FW.PackageMgr.returnToPool2(com);
  }

  /** A tap on what has no other use than its sign. */
  tapRuin(): void {
    const { actions } = this.sub;
    if (!this.com?.visible) return;
    if (this.kind === 'damaged') actions.onClickFix();
    if (this.kind === 'treasure') void actions.onClickBaozang();
  }

  // ---- Motion ----

  topHandleComFadeOut(milliseconds: number): void {
    if (this.com) tween(this.com as Component, { alpha: 0 }, milliseconds, { ease: 'bounceOut', replace: true });
  }

  topHandleComIn(): void {
    if (!this.com) return;
    stopTweens(this.com);
    this.com.alpha = 1;
  }

  /** Has a part of it move on and on while something waits there. Answers whether that has changed. */
  pulse(part: Component, isWaiting: boolean): boolean {
    if (isWaiting === this.isPulsing) return false;
    this.isPulsing = isWaiting;
    part.getTransition('t0')?.stop();
    part.getTransition(isWaiting ? 't0' : 't1')?.play(undefined, isWaiting ? -1 : 1);
    return true;
  }

  // ---- Removing ----

  /** After a long press on it, or on one of its kind. */
  isShowDelete(): boolean {
    const { entityId, refId, level } = this.sub.system.select.longPressOKEntityData;
    if (entityId === this.sub.entity.id) return true;
    if (refId === undefined || refId !== this.sub.com.refId) return false;
    return Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuilding(this.sub.com.id)?.level === level && this.isBatchHanelBuilding();
  }

  /** A long press on one of its kind counts for all. */
  isBatchHanelBuilding(): boolean {
    const { type } = this;
    return (
      !!(type?.isMinju() || type?.isSoldierBuild()) && Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('delete_building')
    );
  }

  // ---- The tutorial ----

  /** Nothing while it isn't shown. */
  getBuildingTopHandleBtn(): UIObject | undefined {
    return this.com?.visible ? this.button : undefined;
  }

  private get button(): Component | undefined {
    return (this.com as Component | undefined)?.tm('按钮_建筑顶部操作') as Component | undefined;
  }

  /** Has the tutorial point at the main button, or else at the building. */
  setGuideBuild({ guideType, gotoId, gotoHelp, isTimeout }: Guide): void {
    const { com, comBase } = this.sub;
    if (guideType !== 'topItem') return Game.CtrlMgr.CtrlGuide.addCustomGuideCom(comBase, com.x, com.y);
    const { button } = this;
    if (!button) return;
    this.removeBuildingCustiomGuide();
    Game.CtrlMgr.CtrlGuide.addCustomGuideCom(button);
    this.goal = { gotoId, gotoHelp };
    if (isTimeout === 1) clock.once(HINT_TIME, this, this.removeBuildingCustiomGuide);
  }

  isShowCustiomGuide(): boolean {
    return !!this.goal && Game.CtrlMgr.CtrlGuide.getCustomGuideComParent() === this.button;
  }

  /** Answers where the tutorial wanted to lead the player. */
  removeBuildingCustiomGuide(): GuideGoal | undefined {
    const { goal } = this;
    if (!goal) return undefined;
    clock.clear(this, this.removeBuildingCustiomGuide);
    if (this.isShowCustiomGuide()) Game.CtrlMgr.CtrlGuide.removeCustomGuideCom();
    this.goal = undefined;
    return goal;
  }
}
