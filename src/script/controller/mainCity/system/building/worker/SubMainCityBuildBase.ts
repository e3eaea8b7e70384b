import { stopTweens, tween } from '../../../../../../engine';
import { FW } from '../../../../../../framework/FW';
import { Component } from '../../../../../../uikit';
import type { UIObject, ViewAt } from '../../../../../../uikit';
import { Game } from '../../../../../Game';
import type { ComMainCityBuilding } from '../../../com/ComMainCityBuilding';
import type { EntityMainCityBuilding } from '../../../entity/EntityMainCityBuilding';
import { SubMainCityBase } from '../../../SubMainCityBase';
import type { SystemMainCityBuilding } from '../SystemMainCityBuilding';
import { Actions } from './Actions';
import { Badges } from './Badges';
import { TopHandle } from './TopHandle';

/** What is drawn of it: its picture, as a pool lends it. */
export interface Face {
  readonly container: Component;
  /** What moves inside. */
  readonly playObj?: UIObject;
  readonly isLoading?: boolean;
  /** Opens the present around it. */
  playGetPresentAni?(): void;
  updateXY(x: number, y: number): void;
}

/** What its picture shows. */
interface Look {
  readonly refId: number;
  readonly level: number;
  readonly name: string;
}

const INFO = 'ui://mainCity/组件_建筑信息';
const GROUND = 'ui://mainCity/组件_建筑底';
const PREVIEW = 'ui://mainCity/组件_合成预览信息';
/** Above the middle of the ground, in pixels. */
const LABEL_HEIGHT = 175;

/** Of the highest buildings, in pixels. */
const HIGH = 200;

// What lies lower on the map is in front; these are added to that
const FLOOR = 0;
const USUAL = 3000;
const SELECTED = 11_000;

/** How far something makes room that would change places, in pixels, and the milliseconds that it takes. */
const NUDGE = { shiftX: -36, shiftY: -26 };
const REST = { shiftX: 0, shiftY: 0 };
const NUDGE_TIME = 300;
/** The same for something that would merge, too. */
const LEAN = 20;
const LEAN_TIME = 400;
const FADE_TIME = 400;

/** Shows one building, unit or decoration. */
export class SubMainCityBuildBase extends SubMainCityBase<SystemMainCityBuilding, EntityMainCityBuilding> {
  static override readonly __cname: string = 'SubMainCityBuildBase';

  readonly com: ComMainCityBuilding;
  readonly handle: TopHandle;
  readonly actions = new Actions(this);
  readonly badges = new Badges(this);
  /** Holds the picture and the effects on it, at positions of the map. */
  readonly comBase: Component;
  /** Dragged over something with which it merges. */
  isNeedHide = false;

  protected face: Face | undefined;
  private preview: Look | undefined;
  private label: ViewAt<typeof PREVIEW> | undefined;
  private note: ViewAt<typeof INFO> | undefined;
  private ground: ViewAt<typeof GROUND> | undefined;
  private readonly order: number;
  /** Lies above all others, since it is selected, or what is dragged would merge with it. */
  private isLifted = false;
  private isNudged = false;
  /** Its picture stands still, since it lies beyond the screen. */
  private isResting = false;
  /** As of the last slow frame. */
  private wasVisible = false;
  // Where the picture is
  private faceX = 0;
  private faceY = 0;

  constructor(system: SystemMainCityBuilding, entity: EntityMainCityBuilding, [com]: [ComMainCityBuilding]) {
    super(system, entity);
    this.com = com;
    this.handle = new TopHandle(this);
    this.order = Game.RefMgr.RefGoods.isBuildFloor(com.refId) ? FLOOR : USUAL;
    this.comBase = system.getGCompont()!.addChild(new Component());
    // Touches are looked up by the cells of the ground
    this.comBase.touchable = false;
    if (entity.kind !== 'decorate' && system.isHeChengBuild(com.id)) this.badges.updateHeChengEffect();
  }

  override destroy(): void {
    this.handle.removeBuildingTopHandle();
    this.dropFace();
    this.dropLabel();
    this.showGround(false);
    this.updateNote(false);
    this.badges.destroy();
    this.comBase.dispose();
    super.destroy();
  }

  // ---- Frames ----

  /** Needs every frame though nothing is selected. */
  get isMoving(): boolean {
    const { com } = this;
    return com.x !== this.faceX || com.y !== this.faceY || !this.face || this.isLifted || this.isNudged || this.badges.isRepaired;
  }

  override update(): void {
    const { com, entity, handle, badges } = this;
    const { select } = this.system;
    const isSelected = select.selectEntityId === entity.id;
    const isLifted = isSelected || !!this.preview;
    if (isLifted !== this.isLifted) this.lift(isLifted);
    if (isSelected && select.isMove) {
      com.x += select.moveX;
      com.y += select.moveY;
    }
    const { isVisible } = entity.cut;
    // Most of a large city is out of sight, where only repairs go on
    if (!isVisible && !this.face && !badges.isRepaired) return;
    this.showBuildImage(isVisible);
    if (isVisible && (com.x !== this.faceX || com.y !== this.faceY)) this.place();
    handle.updateBuildeingTopHandlePos(isVisible);
    badges.update(isVisible);
    if (this.note || this.system.showBuildInfo) this.updateNote(isVisible);
    const isNudged = select.selectToId === entity.id;
    if (isNudged !== this.isNudged) this.nudge(isNudged);
  }

  override delayUpdate(): void {
    const { isVisible } = this.entity.cut;
    if (!isVisible && !this.wasVisible && !this.badges.isRepaired) return;
    this.wasVisible = isVisible;
    const wasResting = this.isResting;
    if (isVisible && this.rest() && !this.badges.isRepaired) return;
    this.system.awake.push(this);
    this.showGround(isVisible && this.isPartner());
    this.badges.delayUpdate(isVisible, wasResting);
    this.handle.updateBuildingTopHandleVisible(isVisible);
  }

  /** Has its picture move only where the player sees that, and answers whether it stands still. */
  private rest(): boolean {
    const { ecs, face } = this;
    if (!face) return false;
    const isSeen = this.isSeen();
    if (isSeen === this.isResting && !ecs.isFlying) {
      this.isResting = !isSeen;
      face.container.rest(!isSeen);
    }
    return !isSeen;
  }

  /** Whether any of its picture lies on the screen. */
  protected isSeen(): boolean {
    const { com, ecs } = this;
    return ecs.isScreenContains(com.x, com.y) || ecs.isScreenContains(com.x, com.y - HIGH);
  }

  // ---- The picture ----

  /** Lends a picture of something of this kind, and starts it. */
  protected takeFace(_refId: number, _level: number): Face | undefined {
    return undefined;
  }
  protected returnFace(_face: Face): void {}

  protected showBuildImage(isVisible: boolean): void {
    if (isVisible === !!this.face) return;
    if (isVisible) this.makeFace();
    else {
      this.dropFace();
      this.badges.removeComposeEffect();
    }
  }

  private makeFace(): void {
    const { refId, level } = this.preview ?? this.com;
    this.face = this.takeFace(refId, level);
    if (!this.face) return;
    this.isResting = false;
    this.comBase.addChild(this.face.container);
    this.place();
  }

  protected dropFace(): void {
    const { face } = this;
    if (!face) return;
    // What moves it must not go on where it is lent next
    stopTweens(face.container);
    face.container.setScale(1);
    if (face.playObj) {
      stopTweens(face.playObj);
      face.playObj.shift(0, 0);
    }
    this.isNudged = false;
    this.face = undefined;
    this.returnFace(face);
  }

  /** It looks different now. */
  protected renewFace(): void {
    if (!this.face) return;
    this.dropFace();
    this.makeFace();
  }

  private place(): void {
    const { x, y } = this.com;
    this.faceX = x;
    this.faceY = y;
    this.face?.updateXY(x, y);
    this.comBase.sortingOrder = (this.isLifted ? SELECTED : this.order) + y;
  }

  private lift(isLifted: boolean): void {
    this.isLifted = isLifted;
    const { system, entity, comBase } = this;
    // Those with a fixed place aren't dragged
    if (!entity.isFixed) system.getGCompont(isLifted ? 'zorderBuildMove' : 'default')!.addChild(comBase);
    this.place();
  }

  getPlayFace(): Face | undefined {
    return this.face;
  }

  /** Whether that is its picture or one of its signs. */
  owns(seen: UIObject): boolean {
    return seen === this.comBase || this.handle.owns(seen) || this.badges.owns(seen);
  }

  /** On the stage, a little above its middle; read it at once. */
  getStagePos(): { readonly x: number; readonly y: number } {
    return this.ecs.getStageXYByMapXY(this.com.x, this.com.y - 60);
  }

  /** What testers see of it. */
  private updateNote(isVisible: boolean): void {
    const isShown = isVisible && this.system.showBuildInfo;
    if (isShown !== !!this.note) {
      if (this.note) FW.PackageMgr.returnToPool2(this.note);
      this.note = isShown ? FW.PackageMgr.getOrCreateCom2(INFO) : undefined;
      this.note?.toParent(this.system.getGCompont('buildingInfoFlag')!);
    }
    const { x, y, refId, level } = this.com;
    this.note?.setXY(x, y);
    this.note?.tm('文本_信息').fill({ name: Game.RefMgr.RefGoods.getRef(refId)?.name ?? '', level });
  }

  // ---- While something is dragged ----

  /** Whether that could merge with this one. */
  private isPartner(): boolean {
    const { dragged } = this.system;
    const { refId, level, id } = this.com;
    if (!dragged || dragged === this.com || dragged.refId !== refId || dragged.level !== level) return false;
    const { ModelBaseBuilding } = Game.ModelMgr;
    return ModelBaseBuilding.isCanMoveBuild(refId, id) && ModelBaseBuilding.isCanComposeBuilding(refId, id);
  }

  /** Marks its ground. */
  private showGround(isShown: boolean): void {
    if (isShown === !!this.ground) return;
    if (this.ground) FW.PackageMgr.returnToPool2(this.ground);
    this.ground = isShown ? FW.PackageMgr.getOrCreateCom2(GROUND) : undefined;
    if (!this.ground) return;
    const { x, y } = this.ecs.mainCityHelp.getBuildingXYCount(this.com.refId);
    this.ground.tmc('类型').select(`${x}_${y}`);
    this.ground.setXY(this.com.x, this.com.y);
    this.ground.sortingOrder = -1;
    this.comBase.addChild(this.ground);
  }

  /** Makes room for what would change places with it. */
  private nudge(isNudged: boolean): void {
    this.isNudged = isNudged;
    const part = this.face?.playObj;
    if (part) tween(part, isNudged ? NUDGE : REST, NUDGE_TIME, { ease: 'bounceOut', replace: true });
  }

  /** Leans towards something that it would merge with, again and again, or no longer. */
  playBuildingToCompose(on: boolean, target?: ComMainCityBuilding): void {
    const part = this.face?.playObj;
    if (!part) return;
    if (!on || !target) {
      tween(part, REST, NUDGE_TIME, { ease: 'quadOut', replace: true });
      return;
    }
    const x = target.x - this.com.x;
    const y = target.y - this.com.y;
    const share = LEAN / (Math.hypot(x, y) || 1);
    const swing = (to: typeof REST, back: typeof REST): void =>
      void tween(part, to, LEAN_TIME, { ease: 'strongOut', replace: true, done: () => swing(back, to) });
    swing({ shiftX: x * share, shiftY: y * share }, REST);
  }

  playBuildFadeOut(): void {
    tween(this.comBase, { alpha: 0 }, FADE_TIME, { replace: true });
    this.handle.topHandleComFadeOut(FADE_TIME);
  }

  clearTween(): void {
    stopTweens(this.comBase);
    this.comBase.alpha = 1;
    this.handle.topHandleComIn();
  }

  /** What it becomes when it merges. */
  protected getNextLevel(): Look | undefined {
    return undefined;
  }

  /** Shows the next level, with its name above it; false if there is none. */
  addPreViewForce(): boolean {
    this.preview = this.getNextLevel();
    if (!this.preview) return false;
    this.renewFace();
    this.label = FW.PackageMgr.getOrCreateCom2(PREVIEW);
    if (!this.label) return true;
    this.label.tm('文本_信息').fill(this.preview);
    this.label.setXY(this.com.x, this.com.y - LABEL_HEIGHT);
    this.system.getGCompont('buildingInfoFlag')!.addChild(this.label);
    this.label.getTransition('t0').play();
    return true;
  }

  removePreViewForce(): void {
    if (!this.preview) return;
    this.preview = undefined;
    this.renewFace();
    this.dropLabel();
  }

  private dropLabel(): void {
    if (this.label) FW.PackageMgr.returnToPool2(this.label);
    this.label = undefined;
  }

  // ---- Repairs ----

  isRepairing(): boolean {
    return !!Game.ModelMgr.ModelSoldier.getSoldierFixProgressInfo(this.com.id);
  }

  isAwaitRepair(): boolean {
    return this.system.witch?.awaitBuildId === this.com.id;
  }
}
