import { clock, guarded } from '../../../engine';
import type { DiamondMap, Point, Rect } from '../../../framework/utils/DiamondMap';
import { Component } from '../../../uikit';
import { ECSApp } from './ECSApp';
import type { EntityMap } from './EntityMap';
import type { ScaleOptions, SystemMapScroll } from './SystemMapScroll';

/** Every so many frames is a slow one. */
const SLOW_FRAME = 3;
/** Faster moves leave nothing to read or to look at. Pixels of the screen in a frame. */
const FLYING = 8;
/** How far beyond the screen things still count as visible, in its pixels. */
const MARGIN_X = 128;
const MARGIN_Y = 96;
/**
 * How much farther buildings are there already once the camera comes closer, and how far they stay when it leaves: a finger
 * that goes to and fro would have the same ones made again and again.
 */
const AHEAD = 128;
const BEHIND = 512;

/** Room that a building takes, around the middle of its ground. Map pixels. */
const BUILDING_WIDTH = 256;
const BUILDING_HEIGHT = 192;

/**
 * A scene with a map that players move and scale. Screen positions are pixels of the screen, map positions pixels of the
 * ground, cells are those of its diamond grid.
 */
export abstract class MapApp<E extends EntityMap = EntityMap> extends ECSApp<E> {
  static override readonly __cname: string = 'MapApp';

  /** Takes the touches; the camera moves it, and the root follows. */
  mapCom!: Component;
  /** Lies still below the map. */
  mapDiCom!: Component;
  mapWidth = 0;
  mapHight = 0;
  /** What the player sees, and a little more. Map pixels. */
  readonly screenRect: Rect = { x: 0, y: 0, width: 0, height: 0 };
  /** Where buildings are shown: around the screen, and moved only when that reaches beyond. Map pixels. */
  private readonly near = { left: 0, top: 0, right: 0, bottom: 0 };
  /** Counts its moves. */
  nearMoves = 0;

  /** This frame is a slow one. */
  isDelayUpdate = true;
  /** The map has moved in this frame; in a slow one, since the one before. */
  isStateChange = true;
  isDelayStateChange = true;
  /** The next slow frame looks at the map again. */
  isDelayChangePending = true;
  /** The player looks for another place. */
  isFlying = false;
  private frame = 0;

  protected abstract get diamonds(): DiamondMap;
  /** The camera; testers may have switched it off. */
  abstract get scroll(): SystemMapScroll | undefined;

  // ---- What it is shown in ----

  protected createComs(): void {
    const { mapWidth, mapHight } = this;
    const stage = this.createStageCom();
    this.mapDiCom = stage.addChild(new Component());
    this.mapDiCom.setSize(stage.width, stage.height);
    this.mapCom = stage.addChild(new Component());
    this.mapCom.opaque = true;
    for (const com of [this.mapCom, this.createRootCom(mapWidth, mapHight)]) {
      com.setSize(mapWidth, mapHight);
      com.setPivot(0.5, 0.5, true);
    }
    this.createUICom();
    stage.isolated = true;
  }

  override destroyCom(): void {
    for (const com of [this.mapCom, this.mapDiCom]) com?.dispose();
    super.destroyCom();
  }

  /** Tells the systems, too. */
  override setVisible(visible: boolean): void {
    super.setVisible(visible);
    for (const system of this.systemList) guarded(system.setVisible, system, visible);
  }

  // ---- Frames ----

  /** What depends on the camera alone waits for slow frames, and none of its moves is lost or told twice. */
  override defaultPipline(): void {
    this.isDelayUpdate = this.frame <= 0;
    this.touchUpdatePipeline();
    if (this.isDelayUpdate) {
      this.isDelayStateChange = this.isDelayChangePending;
      this.isDelayChangePending = false;
      this.beforeDelayUpdatePipeline();
      this.delayUpdatePipeline();
    }
    // Until the camera says otherwise
    this.isFlying = false;
    this.alwaysUpdatePipeline();
    this.beforeUpdatePipeline();
    this.updatePipeline();
    this.lateUpdatePipeline();
    this.addOrRemovePipeline();
    if (this.isFlying) clock.hurry();
    if (this.isDelayUpdate) this.frame = SLOW_FRAME;
    this.frame--;
    this.isDelayUpdate = this.isDelayStateChange = this.isStateChange = false;
  }

  /** Has everything look at the map again. */
  clearMapChange(): void {
    this.isStateChange = this.isDelayChangePending = true;
  }

  // ---- Positions ----

  getMapXByStageX(stageX: number): number {
    const root = this.rootCom!;
    return this.mapWidth * root.pivotX + (stageX - root.x) / root.scaleX;
  }

  getMapYByStageY(stageY: number): number {
    const root = this.rootCom!;
    return this.mapHight * root.pivotY + (stageY - root.y) / root.scaleX;
  }

  getStageXYByMapXY(mapX: number, mapY: number): Point {
    return this.rootCom!.localToGlobal(mapX, mapY);
  }

  getGridPosByStagePos(stageX: number, stageY: number): Readonly<Point> {
    return this.diamonds.getGridPosByMapPos(this.getMapXByStageX(stageX), this.getMapYByStageY(stageY));
  }

  getStageCenterGridPos(): Readonly<Point> {
    const { width, height } = this.stageCom!;
    return this.getGridPosByStagePos(width / 2, height / 2);
  }

  updateScreenRect(): void {
    const { width, height } = this.stageCom!;
    const { screenRect: rect } = this;
    rect.x = this.getMapXByStageX(-MARGIN_X);
    rect.y = this.getMapYByStageY(-MARGIN_Y);
    rect.width = this.getMapXByStageX(width + MARGIN_X) - rect.x;
    rect.height = this.getMapYByStageY(height + MARGIN_Y) - rect.y;
    this.moveNear();
  }

  private moveNear(): void {
    const { near, screenRect } = this;
    const left = screenRect.x;
    const top = screenRect.y;
    const right = left + screenRect.width;
    const bottom = top + screenRect.height;
    const ahead = AHEAD / this.getScale();
    const behind = BEHIND / this.getScale();
    const isInside = left >= near.left && top >= near.top && right <= near.right && bottom <= near.bottom;
    // After zooming in, too much would be left
    if (isInside && near.right - near.left <= screenRect.width + 2 * behind + ahead) return;
    this.nearMoves++;
    const isElsewhere = left >= near.right || top >= near.bottom || right <= near.left || bottom <= near.top;
    if (isElsewhere) Object.assign(near, { left, top, right, bottom });
    else {
      near.left = left < near.left ? left - ahead : Math.max(near.left, left - behind);
      near.top = top < near.top ? top - ahead : Math.max(near.top, top - behind);
      near.right = right > near.right ? right + ahead : Math.min(near.right, right + behind);
      near.bottom = bottom > near.bottom ? bottom + ahead : Math.min(near.bottom, bottom + behind);
    }
  }

  isScreenContains(mapX: number, mapY: number): boolean {
    const { x, y, width, height } = this.screenRect;
    return mapX >= x && mapX < x + width && mapY >= y && mapY < y + height;
  }

  isScreenIntersects(rect: Readonly<Rect>): boolean {
    const { x, y, width, height } = this.screenRect;
    return rect.x < x + width && rect.x + rect.width > x && rect.y < y + height && rect.y + rect.height > y;
  }

  /** Whether a building would be seen whose ground has its middle there. */
  isBuildingInScreen(mapX: number, mapY: number): boolean {
    const { bottom, left, right, top } = this.near;
    const [x, y] = [BUILDING_WIDTH / 2, BUILDING_HEIGHT / 2];
    return mapX > left - x && mapX < right + x && mapY > top - y && mapY < bottom + y;
  }

  isGridInScreen(gx: number, gy: number): boolean {
    return this.isScreenIntersects(this.diamonds.getGridRect(gx, gy, 1, 1));
  }

  // ---- Camera ----

  cameraAtMapPos(x: number, y: number, animate = false): void {
    this.scroll?.cameraAtMapPos(x, y, animate);
  }

  setNodeScaleAni(scale: number | undefined, options?: ScaleOptions): void {
    this.scroll?.setNodeScaleAni(scale, options);
  }

  /** Brings what lies on the map to where the camera has moved that. */
  updateRootComPosScale(): void {
    const { mapCom, rootCom } = this;
    const root = rootCom!;
    this.isFlying = Math.hypot(root.x - mapCom.x, root.y - mapCom.y) > FLYING;
    if (root.scaleX === mapCom.scaleX && root.x === mapCom.x && root.y === mapCom.y) return;
    root.setScale(mapCom.scaleX, mapCom.scaleX);
    root.setXY(mapCom.x, mapCom.y);
    this.clearMapChange();
  }
}
