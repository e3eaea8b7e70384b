import type { StageEvent } from '../../../../../engine';
import { EventType } from '../../../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../../../framework/cache/GameCacheMgr';
import { SystemMapScroll } from '../../../../base/ecs/SystemMapScroll';
import { Game } from '../../../../Game';
import { MassType } from '../../../../model/ModelBaseMass';
import { ComMainCityBuilding } from '../../com/ComMainCityBuilding';
import { EntityMainCityBuilding } from '../../entity/EntityMainCityBuilding';
import { MainCitySelectData } from '../../MainCitySelectData';
import type { MainCity } from '../../MainCity';
import type { Touch } from '../../TouchState/TouchFSM';
import { TouchFSM } from '../../TouchState/TouchFSM';
import { EdgeRest, edgeScroll } from './edgeScroll';
import { TapEffect } from './TapEffect';
import { allowed, explain } from './tutorial';

interface Point {
  x: number;
  y: number;
}

/** Stage pixels that a finger must go before it drags. */
const DRAG_START = 20;
const SCALE = 0.8;
/** Parts of the tutorial from this id on may say where the city is shown first. */
const FIRST_SECTION = 200;

/** The city's camera, and what fingers do to the city. */
export class SystemMainCityScroll extends SystemMapScroll<MainCity> {
  static override readonly __cname: string = 'SystemMainCityScroll';

  touchFSM: TouchFSM | undefined;

  private readonly data = MainCitySelectData.instance;
  private readonly tapEffect = new TapEffect();

  // What the finger has done since the last frame. Stage positions
  private press: Readonly<Point> | undefined;
  private move: Readonly<Point> | undefined;
  private release: Readonly<Point & { isTap: boolean }> | undefined;
  private isEnd = false;

  /** Where the drag has come to. */
  private readonly last: Point = { x: 0, y: 0 };
  private readonly edgeRest = new EdgeRest();
  private hasMoved = false;
  /** The touch began while something that had been pressed for long offered more. */
  private isPressKept = false;
  /** Something was dragged in the last frame, or a touch on something has just ended. */
  private isHeld = false;

  private canScale = false;

  // ---- Life ----

  override async init(): Promise<void> {
    const { camera, ecs } = this;
    const { useWidth, useHeight, mapWidth, mapHight, map, stageCom } = ecs;
    const offsetX = (map?.mapOriginX ?? 0) - (mapWidth - useWidth) / 2;
    const offsetY = (map?.mapOriginY ?? 0) - (mapHight - useHeight) / 2;
    const { width, height } = stageCom!;
    camera.init(true, true, width, height, useWidth, useHeight, mapWidth, mapHight, offsetX, offsetY);
    camera.moveMinDistance = DRAG_START;
    camera.setComNode(ecs.mapCom);
    camera.watchAround(ecs.stageCom!, () => this.catchMap());
    camera.setMouseDownCallback(this.onTouchDown, this);
    camera.setMouseMoveCallback(this.onTouchMove, this);
    camera.setMouseUpCallback(this.onTouchUp, this);
    camera.setMouseOutCallback(this.onTouchOut, this);
    camera.setMouseClickCallback(this.onTouchClick, this);
    this.touchFSM = new TouchFSM(ecs);
    this.touchFSM.switchTo('default');

    this.cameraAtStart();
    camera.setNodeScaleIsCan(false);
    this.unlockScale();
    GameCacheMgr.instance.getCache('CmdBase').eventProxy.addListener(EventType.onChange, this, this.unlockScale);
    this.beforeUpdate();
  }

  override destroy(): void {
    GameCacheMgr.instance.getCache('CmdBase').eventProxy.removeCallerListener(this);
    this.tapEffect.remove();
    this.touchFSM?.destroy();
    super.destroy();
  }

  /** A new player begins near the map, until he has reached his first level or land. */
  private unlockScale(): void {
    const { ModelBaseMass, ModelPlayer } = Game.ModelMgr;
    if (this.canScale || (!ModelPlayer.getNumPropertyByKey('level') && !ModelBaseMass.getOpenCount(MassType.common))) return;
    this.canScale = true;
    this.camera.setNodeScaleIsCan(true);
    this.camera.setNodeScale(SCALE);
  }

  // ---- Camera ----

  /** Where the tutorial goes on, else the middle of all land. */
  private cameraAtStart(): void {
    const section = Game.RefMgr.RefGuideSection.getTlRef().find(
      ({ data: { id, triggerType, mainCityCameraPos } }) =>
        id >= FIRST_SECTION &&
        triggerType === 0 &&
        mainCityCameraPos?.gx !== undefined &&
        !Game.ModelMgr.ModelGuide.getIsFinish(id),
    );
    const cell = section?.data.mainCityCameraPos;
    const { x, y } = Game.ModelMgr.ModelBaseMass.getMassMapCentreXY();
    if (cell) this.ecs.cameraAtMassPos(cell.gx, cell.gy);
    else this.cameraAtMapPos(x, y);
  }

  cameraAtGridPos(gx: number, gy: number, animate = false): void {
    const { x, y } = this.ecs.tileMapInfo.getMapPosByGridPos(gx, gy);
    this.cameraAtMapPos(x, y, animate);
  }

  isStartCameraToScaleFinish(): boolean {
    return true;
  }

  // ---- What the camera tells of fingers; it waits for the next frame ----

  private onTouchDown({ x, y }: StageEvent, touches: number): void {
    if (touches !== 1) return;
    this.catchMap();
    this.press = { x, y };
    this.last.x = x;
    this.last.y = y;
  }

  private onTouchMove({ x, y }: StageEvent, touches: number, dx?: number, dy?: number): void {
    // Fingers that scale the map press nothing
    if (dx === undefined || dy === undefined) this.data.longPressEntityId = undefined;
    else {
      this.glide.follow(dx, dy);
      if (touches === 1) this.move = { x, y };
    }
  }

  private onTouchUp(): void {
    this.isEnd = true;
  }

  private onTouchOut(event: StageEvent, leftScreen?: true): void {
    if (leftScreen || !this.camera.isMouseInStage2(event)) this.isEnd = true;
  }

  private onTouchClick({ x, y }: StageEvent, touches: number, isTap: boolean): void {
    this.isEnd = true;
    if (touches === 1) this.release = { x, y, isTap };
  }

  // ---- Frames ----

  /** Brings a touch forward by what has come since the last frame. A short tap may be over by then. */
  override touchUpdate(): void {
    const { touchFSM: machine, press, move, release } = this;
    if (!machine) return;
    if (press && (release || !this.isEnd)) this.beginTouch(machine, press);
    if (release) this.endTouch(machine, release);
    else if (this.isEnd) machine.touchCancel({});
    else if (move && !press) this.drag(machine, move);
    machine.update();
    this.press = this.move = this.release = undefined;
    this.isEnd = false;
    this.glideOn();
  }

  /** The map stays where it is while something else is dragged. */
  override beforeUpdate(): void {
    const { camera, data } = this;
    const isChanged = camera.update();
    if (data.isMove) this.scrollAtEdge();
    else this.edgeRest.end();
    if (isChanged && !data.isMove && !this.isHeld) {
      camera.updateToNode();
      this.showCamera();
    } else camera.reset();
    this.isHeld = data.isMove;
  }

  override lateUpdate(): void {
    const { data } = this;
    data.moveX = data.moveY = 0;
    data.changeState = false;
  }

  // ---- Steps of a touch ----

  /** Signs stand above the clouds over closed land, and those above buildings. Bare land is touched between all of them. */
  private findEntity({ x, y }: Readonly<Point>): string | undefined {
    const { baseMass, building } = this.ecs;
    if (!building?.touches.signAt(x, y)) {
      const covered = baseMass?.coveredAt(x, y);
      const land = covered?.isCanClick() ? covered.id : baseMass?.checkSelectEntity(x, y);
      if (land && (covered || !building?.touches.seenAt(x, y))) return land;
    }
    return building?.checkSelectEntity(x, y);
  }

  private beginTouch(machine: TouchFSM, at: Readonly<Point>): void {
    const { longPressOKEntityData: pressed } = this.data;
    const former = { ...pressed };
    this.glide.stop();
    this.hasMoved = false;
    const entityId = this.hasCaught ? undefined : allowed(this.ecs, this.findEntity(at));
    // What is tapped must not move away from under the finger
    if (entityId) this.camera.stopMove();
    machine.touchBegin({ entityId, ...at });
    // The player may look around before he takes what a long press offers
    this.isPressKept = !!former.entityId && machine.getStateName() === 'default';
    if (this.isPressKept) Object.assign(pressed, former);
  }

  private drag(machine: TouchFSM, { x, y }: Readonly<Point>): void {
    const { data, ecs, last } = this;
    const scale = ecs.mapCom.scaleX;
    if (data.selectEntityId) ecs.building?.moves.removeActionShake();
    machine.touchMove({ x: (x - last.x) / scale, y: (y - last.y) / scale });
    last.x = x;
    last.y = y;
    this.hasMoved = true;
  }

  private endTouch(machine: TouchFSM, at: Readonly<Point & { isTap: boolean }>): void {
    const { data, ecs } = this;
    const isTap = at.isTap && !this.hasCaught;
    const hit = this.hasCaught ? undefined : this.findEntity(at);
    const touch: Touch = { entityId: allowed(ecs, hit), isClick: isTap };
    if (isTap && !touch.entityId) explain(ecs, at.x, at.y, !!hit);
    machine.touchEnd(touch);
    if (!data.selectEntityId && !data.changeState && !this.isHeld) this.glide.start();
    if (touch.entityId) {
      this.isHeld = true;
      if (isTap) this.answerTap(machine, touch.entityId);
    }
    const isLookingAround = machine.getStateName() === 'default' && this.hasMoved;
    if (this.isPressKept && !isLookingAround) data.endLongPress();
    if (isTap && !hit) this.tapGround(at);
  }

  private answerTap(machine: TouchFSM, entityId: string): void {
    const { building } = this.ecs;
    building?.moves.showActionShake(entityId);
    if (this.isCreateState()) machine.getFSMState('create')?.doReteturnCamera();
    else building?.moves.showFixBuildFunction(entityId);
  }

  private tapGround({ x, y }: Readonly<Point>): void {
    const { building, tileMapInfo, uiCom } = this.ecs;
    building?.chekTouchTempFixBuild(x, y);
    if (!this.isCreateState()) building?.tapRuin(x, y);
    const cell = this.ecs.getGridPosByStagePos(x, y);
    if (tileMapInfo.isCaoDi(tileMapInfo.getGridIdByGridPos(cell.x, cell.y))) this.tapEffect.show(uiCom!, x, y);
  }

  /** What is held stays under the finger. */
  private scrollAtEdge(): void {
    const { building, createBuilding, stageCom } = this.ecs;
    const selected = building?.getEntity(this.data.selectEntityId)?.getCom(ComMainCityBuilding);
    const held = selected ?? (createBuilding?.isTouchInMenu ? createBuilding.comCreateBuildingMenu : undefined);
    if (!held) return;
    const way = edgeScroll(this.ecs.getStageXYByMapXY(held.x, held.y), stageCom!.width, stageCom!.height);
    if (!way || building?.feedback.isOverPartner) return this.edgeRest.end();
    if (!this.edgeRest.lasts(this.last)) return;
    const moved = this.addPos(way.x, way.y);
    held.x -= moved.x;
    held.y -= moved.y;
  }

  // ---- Touch states ----

  switchToDefault(): void {
    this.touchFSM?.switchTo('default');
  }

  switchToCreate(): void {
    this.touchFSM?.switchTo('create');
  }

  switchToSelect(entityId: string): void {
    this.touchFSM?.switchTo('select', entityId);
  }

  isCreateState(): boolean {
    return this.touchFSM?.getStateName() === 'create';
  }

  // ---- For the tutorial ----

  guideSelectBuild({ refId, level }: { readonly refId: number; readonly level: number }): void {
    const entity = this.ecs.building?.getEntityList().find((each) => {
      const com = each.getCom(ComMainCityBuilding);
      return com?.refId === refId && com.level === level;
    });
    if (entity) this.select(entity.id);
  }

  /** A unit: held down, or with a finger that shows where to touch it. False if there is none of that id. */
  guideSelectSoldier(id: number, isLongPress = false): boolean {
    const { data, ecs } = this;
    const row = Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuilding(id);
    if (!row) return false;
    const entityId = EntityMainCityBuilding.getBuildEntityId(row.refId, id);
    data.endLongPress();
    this.select(entityId);
    if (isLongPress) {
      data.longPressEntityId = entityId;
      data.longPressProgress = 0;
    } else {
      const { x: gx, y: gy } = row.cmdBaseBuildingLocation;
      const middle = ecs.mainCityHelp.getBuildingCenterPos(gx, gy, row.refId);
      const { x, y } = ecs.getStageXYByMapXY(middle.x, middle.y);
      Game.CtrlMgr.CtrlGuide.showStaticFinger(x, y, entityId);
    }
    return true;
  }

  private select(entityId: string): void {
    if (this.touchFSM?.getStateName() === 'select') this.switchToDefault();
    this.switchToSelect(entityId);
  }
}
