import { clock, tween } from '../../../../engine';
import { FW } from '../../../../framework/FW';
import { SoldierFace } from '../../../../script/controller/SoldierFace/SoldierFace';
import type { SoldierFaceAni } from '../../../../script/controller/SoldierFace/SoldierFaceAni';
import type { SoldierFaceFrame } from '../../../../script/controller/SoldierFace/SoldierFaceFrame';
import { Game } from '../../../../script/Game';
import { SoldierActionType, SoldierShowType, SoldierType } from '../../../../script/view/faces/soldierLook';
import { Component } from '../../../../uikit';
import type { ComBattlePosition } from '../../com/ComBattlePosition';
import type { ComBattleSoldier } from '../../com/ComBattleSoldier';
import type { EntityBattleSoldier } from '../../entity/EntityBattleSoldier';
import { SubBattleBase } from '../../SubBattleBase';
import type { SystemBattleSoldier } from './SystemBattleSoldier';

// Pixels a frame
const SWAY = 0.3;
const RETURN = 3;
/** How far a blow pushes it back at least. */
const PUSH = 30;

/** Share of an army that fades away in each frame. */
const FADE = 0.05;
/** Milliseconds in which it comes into sight, and the pixels that it steps forward meanwhile, in all and in each frame. */
const APPEAR = 200;
const APPROACH = 60;
const STEP = 5;

/** Milliseconds in which it leaps to where an action sends it, and back; and how high. */
const LEAP = 160;
const HIGH = 46;

/** Formations of more sites than these stand closer, and their soldiers are smaller. */
const ROOMY = 6;
const LARGE = 1.15;

/** Who acts lies above whom he hits, and both above the others, who are sorted by their places. */
const RANK = 10_000;

/** Shows an army as a soldier who stands for it. */
export class SubBattleSoldier extends SubBattleBase<SystemBattleSoldier> {
  static override readonly __cname: string = 'SubBattleSoldier';

  private readonly side: SoldierType;
  private readonly stand: SoldierActionType;
  private readonly holder = new Component();
  private alpha = 1;
  private face: SoldierFaceAni | SoldierFaceFrame | undefined;
  private isWalking = false;
  /** Where it leaps from; its place itself is the one that it leaps to. */
  private readonly from = { x: 0, y: 0 };
  private leapt = LEAP;
  private sentTo = 0;

  constructor(
    system: SystemBattleSoldier,
    entity: EntityBattleSoldier,
    private readonly coms: [ComBattleSoldier, ComBattlePosition],
  ) {
    super(system, entity);
    const [{ attack, initY, soldierRefId }] = coms;
    this.side = attack ? SoldierType.attack : SoldierType.def;
    this.stand = SoldierFace.getBattleStandActionType(soldierRefId);
    this.holder.sortingOrder = initY;
    system.getGCompont()!.addChild(this.holder);
    // His first steps and blows don't wait for their pictures
    for (const action of ['move', 'attack'] as const)
      void FW.PackageMgr.addUIPackage(SoldierFace.getPkgName(soldierRefId, action));
  }

  play(action: SoldierActionType): void {
    this.isWalking = false;
    this.face?.play(action, this.side);
  }

  pushBack(): void {
    const [soldier] = this.coms;
    soldier.beAttackMoveDistance = 0;
    soldier.beAttackMoveDir = -1;
    soldier.beAttackMoveSpeed = 2;
  }

  fade(): void {
    this.alpha = 0;
  }

  override update(): void {
    const [soldier, position] = this.coms;
    if (!soldier.isPlaying) return this.hide();
    if (!this.face) stepUp(soldier);
    const lift = this.move();
    this.face ??= this.show(soldier);
    if (this.isWalking && soldier.beAttackMoveDistance === undefined) this.play(this.stand);
    const { x, y } = this.face.container;
    if (x !== position.x || y !== position.y - lift) this.face.updateXY(position.x, position.y - lift);
    this.face.setVisible(soldier.visible);
    const rank = soldier.isBattleActionAtk || lift ? 2 : soldier.isBattleActionDef ? 1 : 0;
    this.holder.sortingOrder = soldier.initY + rank * RANK;
    if (this.holder.alpha > this.alpha) this.holder.alpha = Math.max(0, this.holder.alpha - FADE);
  }

  /** Answers how high above the ground it is. */
  private move(): number {
    const [soldier, position] = this.coms;
    const { from } = this;
    if (this.sentTo !== soldier.moveToOffsetX) {
      this.sentTo = soldier.moveToOffsetX;
      this.leapt = 0;
      from.x = position.x;
      from.y = position.y;
    }
    move(soldier, position);
    if (this.leapt >= LEAP) return 0;
    this.leapt += clock.delta;
    const way = Math.min(1, this.leapt / LEAP);
    position.x = from.x + (position.x - from.x) * way;
    position.y = from.y + (position.y - from.y) * way;
    return HIGH * Math.sin(way * Math.PI);
  }

  override destroy(): void {
    this.hide();
    this.holder.dispose();
    super.destroy();
  }

  private show(soldier: ComBattleSoldier): SoldierFaceAni | SoldierFaceFrame {
    const { cmdBattleArmy, soldierRefId: refId } = soldier;
    const { formationSite = 0 } = this.ecs.getCmdBattlePlayerById(cmdBattleArmy.playerId) ?? {};
    const scale = (Game.RefMgr.RefSoldier.getData(refId)?.offsetScale ?? 1) * (formationSite > ROOMY ? 1 : LARGE);
    const face = Game.CtrlMgr.CtrlSoldierFace.getFromPool(refId, this.stand, this.side, scale, SoldierShowType.battle);
    this.holder.addChild(face.container);
    this.isWalking = FW.PackageMgr.isPackageLoaded(SoldierFace.getPkgName(refId, 'move'));
    face.play(this.isWalking ? SoldierActionType.move : this.stand, this.side);
    face.container.alpha = 0;
    tween(face.container, { alpha: 1 }, APPEAR);
    return face;
  }

  private hide(): void {
    if (this.face) Game.CtrlMgr.CtrlSoldierFace.returnToPool(this.face);
    this.face = undefined;
  }
}

/** Whoever comes to the front begins a little behind his place. */
function stepUp(soldier: ComBattleSoldier): void {
  soldier.beAttackMoveDistance = -APPROACH;
  soldier.beAttackMoveDir = 1;
  soldier.beAttackMoveSpeed = STEP;
}

/** To where an action has sent it, or to and fro around its place. */
function move(soldier: ComBattleSoldier, position: ComBattlePosition): void {
  if (soldier.moveToOffsetX > 0) {
    position.x = soldier.moveToOffsetX;
    position.y = soldier.moveToOffsetY;
    return;
  }
  if (soldier.beAttackMoveDistance === undefined) sway(soldier);
  else push(soldier);
  const distance = soldier.moveDistance + (soldier.beAttackMoveDistance ?? 0);
  position.x = soldier.initX + soldier.moveNormalizePos.x * distance;
  position.y = soldier.initY + soldier.moveNormalizePos.y * distance;
}

function sway(soldier: ComBattleSoldier): void {
  const { moveDistance, moveMaxDis } = soldier;
  if (!moveMaxDis) return;
  if (moveDistance > moveMaxDis) soldier.moveDir = -1;
  else if (moveDistance < -moveMaxDis) soldier.moveDir = 1;
  soldier.moveDistance += SWAY * soldier.moveDir;
}

/** Back quickly, and more slowly to its place again. */
function push(soldier: ComBattleSoldier): void {
  if (soldier.beAttackMoveDir < 0 && soldier.beAttackMoveSpeed < 10) soldier.beAttackMoveSpeed += 5;
  const distance = soldier.beAttackMoveDistance! + soldier.beAttackMoveSpeed * soldier.beAttackMoveDir;
  soldier.beAttackMoveDistance = distance < 0 ? distance : undefined;
  if (soldier.beAttackMoveDir > 0 || distance >= -PUSH) return;
  soldier.beAttackMoveDir = 1;
  soldier.beAttackMoveSpeed = RETURN;
}
