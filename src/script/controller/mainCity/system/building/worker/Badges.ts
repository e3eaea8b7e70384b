import { FW } from '../../../../../../framework/FW';
import { CmdSoldierStatus } from '../../../../../../netProto/CmdInterface';
import type { Component, UIObject, ViewAt } from '../../../../../../uikit';
import { Game } from '../../../../../Game';
import { Effects } from './Effects';

const TRAINING = 'ui://mainCity/组件_建筑_状态_生产中';
const IN_WORKS = 'ui://mainCity/组件_建筑_状态_维修中2';
const IDLE = 'ui://mainCity/组件_建筑_状态_空闲';
const REWARD = 'ui://mainCity/组件_建筑_巨龙_可领奖';

/** What a unit is at; nothing while it is free. */
const UNITS: Readonly<Record<number, string | undefined>> = {
  [CmdSoldierStatus.building]: TRAINING,
  [CmdSoldierStatus.march]: 'ui://mainCity/组件_建筑_状态_出征中',
  [CmdSoldierStatus.damaging]: 'ui://mainCity/组件_建筑_状态_损伤',
  [CmdSoldierStatus.fixing]: IN_WORKS,
  [CmdSoldierStatus.waitingFix]: 'ui://mainCity/组件_建筑_状态_等待维修',
};

const HEALING = 'ui://mainCity/组件_建筑_状态_治疗中';
const REPAIRING = 'ui://mainCity/组件_建筑_状态_维修中';

type Training = ViewAt<typeof TRAINING>;
type InWorks = ViewAt<typeof IN_WORKS>;
type Repair = ViewAt<typeof HEALING> | ViewAt<typeof REPAIRING>;

// How far above the ground they lie, in pixels: above large units, and above the first cell of all others
const OVER_LARGE = 106;
const OVER_UNIT = 58;
const OVER_BUILDING = 38;
const OVER_DRAGON = 70;
/** Cells of a large unit. */
const LARGE = 6;

/** Frames that fill the bar of a repair. */
const WORK = 32;
/** How a unit in training looks. */
const PALE = 0.5;

/** Signs over a building or unit that tell its state, and short effects on it. */
export class Badges extends Effects {
  private url: string | undefined;
  private sign: Component | undefined;
  /** While the witch is on her way, and at work. */
  private repair: Repair | undefined;
  private workDone = 0;

  /** The witch is on her way to it, or at work. */
  get isRepaired(): boolean {
    return !!this.repair;
  }

  owns(sign: UIObject): boolean {
    return sign === this.sign || sign === this.repair;
  }

  // ---- Frames ----

  /** Every frame. */
  update(visible: boolean): void {
    this.updateRepair(visible);
    if (!this.sign) return;
    this.placeSign(this.sign);
    if (this.url === TRAINING) (this.sign as Training).tmc('显示加速').isOn = this.sub.handle.isSelected;
  }

  /** Every third frame. What has changed `unseen` isn't told. */
  delayUpdate(visible: boolean, unseen: boolean): void {
    const { comBase, entity, isNeedHide } = this.sub;
    const url = visible ? this.choose() : undefined;
    if (url !== this.url) this.showSign(url, visible && !unseen);
    if (url === IN_WORKS) this.fillWorks(this.sign as InWorks);
    if (entity.kind !== 'soldier' || !visible || isNeedHide) return;
    const alpha = url === TRAINING ? PALE : 1;
    if (comBase.alpha !== alpha) comBase.alpha = alpha;
  }

  destroy(): void {
    this.showSign(undefined, false);
    this.endRepair();
    this.removeComposeEffect();
  }

  // ---- Its state ----

  private choose(): string | undefined {
    const { com, entity, handle, isNeedHide } = this.sub;
    if (entity.kind === 'soldier') {
      const status = Game.ModelMgr.ModelSoldier.getCmdSoldier(com.id)?.status;
      return status && !(isNeedHide && status === CmdSoldierStatus.building) ? UNITS[status] : undefined;
    }
    if (handle.type?.isShoushangdejulong()) return Game.ModelMgr.ModelPlayer.saveDragon ? REWARD : undefined;
    return FW.isHDRes && this.isIdle() ? IDLE : undefined;
  }

  /** Of the barracks of a kind, only the highest are missed at work. */
  private isIdle(): boolean {
    const { com, handle, system } = this.sub;
    const { ModelBaseBuilding } = Game.ModelMgr;
    if (handle.type?.isMinju()) return !ModelBaseBuilding.getWorkDwellingById(com.id);
    if (!handle.type?.isSoldierBuild() || ModelBaseBuilding.getBuildingSoldierCount(com.id)) return false;
    return system.tlCmdBaseBuilding.every(({ refId, level }) => refId !== com.refId || level <= com.level);
  }

  private showSign(url: string | undefined, isSeen: boolean): void {
    const { actions, com, system } = this.sub;
    if (this.sign) FW.PackageMgr.returnToPool2(this.sign);
    if (isSeen && this.url === TRAINING && Game.ModelMgr.ModelSoldier.isSoldierIdle(com.id)) this.tellTrained();
    this.url = url;
    this.sign = url ? FW.PackageMgr.getOrCreateCom2(url) : undefined;
    if (!this.sign) return;
    this.placeSign(this.sign);
    this.sign.toParent(system.getGCompont(url === IN_WORKS ? 'buildStatusFlag_progress' : 'buildStatusFlag_img')!);
    if (url === TRAINING) {
      (this.sign as Training).tm('按钮_加速').setClick(actions, actions.clickSpeed);
      (this.sign as Training).tm('按钮_删除').setClick(actions, actions.onCancel);
    } else if (url === IN_WORKS) {
      (this.sign as InWorks).tmc('等待').selectedPage = '否';
      (this.sign as InWorks).tm('按钮_加速').setClick(actions, actions.showPanelRepairFactory, [com.id]);
    }
  }

  private placeSign(sign: Component): void {
    const { x, y } = this.sub.com;
    if (this.url === IN_WORKS) this.placeBar(sign);
    else sign.setXY(x, this.url === REWARD ? y - OVER_DRAGON : y);
  }

  /** The unit is ready: its power rises from it. */
  private tellTrained(): void {
    if (!Game.onMainCity || FW.GamePanelMgr.getRunningGamePanel()) return;
    Game.CtrlMgr.CtrlPlayer.showPropertyChange1('fightPower', { ...this.sub.getStagePos() });
    Game.CtrlMgr.CtrlMusic.playSound('shibingzhaomuwancheng');
  }

  private fillWorks(sign: InWorks): void {
    const { com, handle } = this.sub;
    const { fixTime, startFixTime } = Game.ModelMgr.ModelSoldier.getCmdSoldier(com.id)!;
    const left = Math.max(0, fixTime - (Game.ModelMgr.ModelTime.serverTime ?? 0));
    const bar = sign.tm('进度条');
    bar.max = fixTime - startFixTime;
    bar.value = bar.max - left;
    sign.tmc('选中').isOn = handle.isSelected && !handle.isShowDelete();
  }

  // ---- The witch ----

  private updateRepair(visible: boolean): void {
    const isRepairing = this.sub.isRepairing();
    if (!isRepairing && !this.sub.isAwaitRepair()) {
      this.endRepair();
      return;
    }
    if (!this.repair && visible) this.beginRepair();
    const { repair } = this;
    if (!repair) return;
    if (isRepairing) this.workDone++;
    if (!visible) return;
    this.placeBar(repair);
    repair.tm('进度条').max = WORK;
    repair.tm('进度条').value = Math.min(this.workDone, WORK);
    repair.tmc('等待').isOn = !this.workDone;
  }

  private beginRepair(): void {
    const { entity, system } = this.sub;
    this.repair = FW.PackageMgr.getOrCreateCom2(entity.kind === 'soldier' ? HEALING : REPAIRING);
    this.repair?.toParent(system.getGCompont('buildStatusFlag_progress')!);
    this.workDone = 0;
  }

  /** What she had begun is done, also when the player leaves the city meanwhile. */
  private endRepair(): void {
    const { repair, sub } = this;
    if (!repair) return;
    this.repair = undefined;
    FW.PackageMgr.returnToPool2(repair);
    if (!this.workDone) return;
    if (sub.entity.kind === 'soldier') this.updateRecoverEffect();
    sub.actions.showRepairEnd();
  }

  /** With a bar, in which there is no room for the picture. */
  private placeBar(sign: Component): void {
    const { com, ecs, entity } = this.sub;
    const { x, y } = ecs.mainCityHelp.getBuildingXYCount(com.refId);
    const isUnit = entity.kind === 'soldier';
    if (isUnit && x * y === LARGE) sign.setXY(com.x, com.y - OVER_LARGE);
    else sign.setXY(com.topMapX, com.topMapY - (isUnit ? OVER_UNIT : OVER_BUILDING));
  }
}
