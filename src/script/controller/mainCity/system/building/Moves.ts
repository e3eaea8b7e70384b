import { stopTweens, tween } from '../../../../../engine';
import type { Tween } from '../../../../../engine';
import type { Component } from '../../../../../uikit';
import { Game } from '../../../../Game';
import type { ComMainCityBuilding } from '../../com/ComMainCityBuilding';
import type { MainCity } from '../../MainCity';
import type { SystemMainCityBuilding } from './SystemMainCityBuilding';

interface Point {
  readonly x: number;
  readonly y: number;
}

/** What becomes of a move. */
enum MoveResult {
  moved,
  noChange,
  noRoom,
  refused,
}

/** Milliseconds in which something comes to rest. */
const REST_TIME = 200;
/** Pixels of the little hop after a tap, and the milliseconds of each half of it. */
const HOP = 10;
const HOP_TIME = 100;

/** What becomes of a building that is moved or changes places, and how things come to rest. */
export class Moves {
  /** Where the dragged one was dropped. */
  private dropped: Point = { x: 0, y: 0 };
  private hop: Tween | undefined;
  private hopping: Component | undefined;

  constructor(private readonly system: SystemMainCityBuilding) {}

  private get city(): MainCity {
    return this.system.ecs;
  }

  private comOf(entityId: string): ComMainCityBuilding | undefined {
    return this.system.getEntity(entityId)?.com;
  }

  private cellUnder({ topMapX, topMapY }: ComMainCityBuilding): Point {
    const { x, y } = this.city.tileMapInfo.getGridPosByMapPos(topMapX, topMapY);
    return { x, y };
  }

  // ---- Requests ----

  async moveBuilding(entityId: string): Promise<MoveResult> {
    const com = this.comOf(entityId);
    if (!com || isAt(com, this.cellUnder(com))) return MoveResult.noChange;
    const { mainCityHelp } = this.city;
    const cell = mainCityHelp.getCanMoveBuildingGridPosByMapPos(com.topMapX, com.topMapY, com.refId, com.id);
    if (!cell) return MoveResult.noRoom;
    this.dropped = { x: com.x, y: com.y };
    return (await this.send(com, cell)) ? MoveResult.moved : MoveResult.refused;
  }

  /** To a free place beside another one; one of its own size is what the places are measured from. */
  async moveBuildingNear(entityId: string, refId: number, id: number): Promise<MoveResult> {
    const com = this.comOf(entityId);
    if (!com) return MoveResult.noChange;
    this.dropped = { x: com.x, y: com.y };
    const drop = this.cellUnder(com);
    const other = this.hasSameSize(com.refId, refId) ? Game.ModelMgr.ModelBaseBuilding.getBuildData(id, refId) : undefined;
    const anchor = other ? { x: other.gx, y: other.gy } : drop;
    const cell = this.city.cells.getCanPutBuildingGridPos(anchor, com.refId, drop, { x: com.gx, y: com.gy }, com.id);
    if (!cell || isAt(com, cell)) return MoveResult.noChange;
    return (await this.send(com, cell)) ? MoveResult.moved : MoveResult.refused;
  }

  private hasSameSize(refId: number, other: number): boolean {
    const { x, y } = this.city.mainCityHelp.getBuildingXYCount(refId);
    const size = this.city.mainCityHelp.getBuildingXYCount(other);
    return x === size.x && y === size.y;
  }

  private async send({ id, refId }: ComMainCityBuilding, { x, y }: Point): Promise<boolean> {
    const cmdBaseBuildingLocation = { x, y };
    const { AppNetwork, RefMgr } = Game;
    return !!(RefMgr.RefGoods.isBuildDecorate(refId)
      ? await AppNetwork.send('CmdDecorateBuildingMoveReqMsg', { buildingId: id, cmdBaseBuildingLocation })
      : await AppNetwork.send('CmdBaseBuildingMoveReqMsg', { baseBuildingId: id, cmdBaseBuildingLocation }));
  }

  /** Both change places. */
  async swapBuilding(entityId: string, id: number): Promise<boolean> {
    const com = this.comOf(entityId);
    return !!com && !!(await Game.AppNetwork.send('CmdBaseLocationExchangeReqMsg', { baseBuildingId: [com.id, id] }));
  }

  // ---- Coming to rest ----

  /** Lets it glide from where it was dropped to its new place. */
  showTouchEndAction(entityId: string): void {
    const com = this.comOf(entityId);
    if (!com) return;
    const { x, y } = com;
    Object.assign(com, this.dropped);
    this.glide(entityId, com, { x, y });
  }

  /** Lets it glide back to its place. */
  resetBuildingPos(entityId: string): void {
    const com = this.comOf(entityId);
    if (!com || this.system.isFxiBuild(entityId)) return;
    this.clearAni(entityId);
    const { x, y } = this.city.mainCityHelp.getBuildingCenterPos(com.gx, com.gy, com.refId);
    this.glide(entityId, com, { x, y });
  }

  private glide(entityId: string, com: ComMainCityBuilding, to: { x: number; y: number }): void {
    const done = (): void => this.system.getSub(entityId)?.badges.showEffectMoveDust();
    tween(com, to, REST_TIME, { ease: 'strongIn', replace: true, done });
  }

  clearBulideTouchEndTween(entityId: string): void {
    const com = this.comOf(entityId);
    if (com) stopTweens(com);
  }

  /** Ends what a drag has shown: it is opaque again, and nothing shows what it would become. */
  clearAni(entityId: string): void {
    const sub = this.system.getSub(entityId);
    if (!sub) return;
    sub.clearTween();
    sub.isNeedHide = false;
    this.system.feedback.clearPreView(entityId);
  }

  // ---- Answers to a tap ----

  /** The little hop after a tap. */
  showActionShake(entityId: string): void {
    const sub = this.system.getSub(entityId);
    if (!sub || this.hop?.running || this.system.isFxiBuild(entityId)) return;
    const { comBase } = sub;
    const land = (): void => void (this.hop = tween(comBase, { y: 0 }, HOP_TIME, { ease: 'strongIn' }));
    this.hop = tween(comBase, { y: -HOP }, HOP_TIME, { ease: 'strongIn', done: land });
    this.hopping = comBase;
  }

  removeActionShake(): void {
    if (!this.hop?.running) return;
    this.hop.stop();
    this.hopping!.y = 0;
  }

  showFixBuildFunction(entityId: string): void {
    if (this.system.isFxiBuild(entityId)) void this.system.getSub(entityId)?.actions.clickTopHandle();
  }
}

const isAt = ({ gx, gy }: ComMainCityBuilding, { x, y }: Point): boolean => x === gx && y === gy;
