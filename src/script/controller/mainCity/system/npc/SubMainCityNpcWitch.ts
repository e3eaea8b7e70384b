import { FW } from '../../../../../framework/FW';
import { Game } from '../../../../Game';
import { EventCenterEventType } from '../../../EventCenter';
import type { ComMainCityBuilding } from '../../com/ComMainCityBuilding';
import { EntityMainCityBuilding } from '../../entity/EntityMainCityBuilding';
import { zorderNpcWitch, zorderNpcWitchHide } from '../../layers';
import type { SubMainCityBuildBase } from '../building/worker/SubMainCityBuildBase';
import { NpcAnimotionState, NpcDir } from './looks';
import { SubMainCityNpcBase } from './SubMainCityNpcBase';

// Pixels of the map
const HOME = { x: 7761, y: 4925 };
/** Between her and the edge of what she repairs. */
const NEAR = 66;

/** Slow frames until she goes home. */
const PATIENCE = 11;
/** Level of the player from which she does. */
const HOME_LEVEL = 2;

interface Repair {
  readonly id: number;
  readonly onStart: () => unknown;
  readonly worker: SubMainCityBuildBase;
  /** She is still on her way. */
  isAwaited: boolean;
  /** Its time is over, and only the server's answer is missing. */
  isOver?: boolean;
}

/** The witch who repairs the city. */
export class SubMainCityNpcWitch extends SubMainCityNpcBase {
  static override readonly __cname: string = 'SubMainCityNpcWitch';

  static getDefault(): typeof HOME {
    return HOME;
  }

  private repair: Repair | undefined;
  /** Slow frames that she has been idle. */
  private idleFrames = 0;

  getNpcComUrl(state: NpcAnimotionState, direction: NpcDir): string {
    const { die, move, skill } = NpcAnimotionState;
    if (state === die) return 'ui://soldier_witch_die/die06';
    return `ui://soldier_witch_0${direction}/${state === skill ? 'skill' : state === move ? 'run' : 'idle'}`;
  }

  override delayBeforeUpdate(): void {
    this.checkWork();
    if (this.isIdle && !this.repair) {
      this.checkMoveToHome();
      if (!this.isGuilde) this.setCanClick(true);
    }
    this.keepFinger();
    super.delayBeforeUpdate();
  }

  // ---- Repairs ----

  /** She has something to repair. */
  get isFixBuilding(): boolean {
    return !!this.repair;
  }

  /** What she is still on her way to, or 0. */
  get awaitBuildId(): number {
    return this.repair?.isAwaited ? this.repair.id : 0;
  }

  /** Walks to a damaged building or unit, if that stands in the city; `onStart` runs once when she begins there. */
  fixBuilding(id: number, onStart: () => unknown): boolean {
    const worker = this.workerOf(id);
    this.clearNpcDialog();
    if (!worker) return false;
    this.repair = { id, onStart, worker, isAwaited: true };
    this.goTo(worker.com);
    return true;
  }

  private workerOf(id: number): SubMainCityBuildBase | undefined {
    const row = Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuilding(id);
    return row && this.ecs.building?.getSub(EntityMainCityBuilding.getBuildEntityId(row.refId, id));
  }

  /** Up to its edge. */
  private goTo({ offsetX, offsetY, x, y }: ComMainCityBuilding): void {
    const { root } = this;
    const distance = Math.hypot(x - root.x, y - root.y);
    const near = Math.max(Math.abs(offsetX), Math.abs(offsetY)) + NEAR;
    if (distance <= near) {
      this.layer = zorderNpcWitch;
      this.face(x, y);
      this.moveEnd();
      return;
    }
    const share = 1 - near / distance;
    this.moveTo(root.x + (x - root.x) * share, root.y + (y - root.y) * share);
  }

  override moveTo(x: number, y: number): void {
    this.layer = zorderNpcWitch;
    super.moveTo(x, y);
  }

  private set layer(order: number) {
    this.root.parent!.sortingOrder = order;
  }

  protected override moveEnd(): void {
    super.moveEnd();
    if (this.repair) this.begin(this.repair);
    else this.layer = zorderNpcWitchHide;
  }

  private begin(repair: Repair): void {
    if (!this.isDamaged(repair)) return this.end();
    this.switchNpcState(NpcAnimotionState.skill);
    repair.isAwaited = false;
    repair.onStart();
    if (!this.ecs.isVisible() || !Game.isShow) this.stopWithchWork();
  }

  /** Nothing comes of a repair: the player can't pay for it, or the server has refused it. */
  giveUp(id: number): void {
    if (this.repair?.id === id) this.finish();
  }

  private isDamaged({ id, worker }: Repair): boolean {
    const { ModelBaseBuilding, ModelSoldier } = Game.ModelMgr;
    return worker.entity.kind === 'soldier' ? ModelSoldier.isSoldierDamageIng(id) : ModelBaseBuilding.isBuildingDamageIng(id);
  }

  private checkWork(): void {
    const { repair } = this;
    if (!repair || repair.isAwaited) return;
    if (!this.isDamaged(repair)) return this.end();
    if (repair.isOver || repair.worker.isRepairing()) return;
    // The server's time may have leapt over all of it, and then the building hasn't seen it begin
    repair.isOver = true;
    repair.worker.actions.showRepairEnd();
  }

  private end(): void {
    this.finish();
    Game.dispatchEvent(EventCenterEventType.repairEnd);
  }

  private finish(): void {
    this.repair = undefined;
    this.idleFrames = 0;
    this.switchNpcState();
  }

  /** Ends what she does: nobody sees it any more, or the server may have missed it. */
  stopWithchWork(): void {
    const { repair } = this;
    if (!repair) return;
    if (repair.isAwaited) return this.endWalk();
    this.finish();
    repair.worker.actions.showRepairEnd();
  }

  // ---- Rest ----

  /** While the tutorial waits for the player to help her. Others may have taken the one finger. */
  private keepFinger(): void {
    const isAwaited = this.isGuilde && Game.ModelMgr.ModelGuideHelp.isHaveWait;
    if (isAwaited && !Game.CtrlMgr.CtrlGuide.getCustomGuideComParent()) this.showFinger();
  }

  private checkMoveToHome(): void {
    const { root } = this;
    if (root.x === HOME.x && root.y === HOME.y) return;
    if (this.idleFrames < PATIENCE) this.idleFrames++;
    else if ((Game.ModelMgr.ModelPlayer.getCmdPlayer()?.level ?? 0) >= HOME_LEVEL) this.moveTo(HOME.x, HOME.y);
  }

  override onClickNpc(): void {
    if (this.isHaveFinger) {
      this.setCanClick(false);
      this.switchNpcState(NpcAnimotionState.idle, NpcDir.donw);
      this.isGuilde = false;
      this.clearNpcDialog();
      this.removeCustomGuideCom();
    } else if (this.isIdle) {
      this.showNpcDialog(FW.G_W('治疗士兵、修复建筑我最棒！'));
      this.delayClearNpcDialog();
    }
  }
}
