import type { Sprite } from '../../engine';
import type { UIObject } from '../../uikit';
import { BaseImpl } from '../base/BaseImpl';

interface Point {
  x: number;
  y: number;
}

export interface ScaleLimits {
  /** For fingers and wheel. */
  readonly minCanScale?: number;
  readonly maxCanScale?: number;
  /** The range into which the scale springs back. */
  readonly minScale?: number;
  readonly maxScale?: number;
}

/** Changes of the scale in one update: towards a wanted scale, and back into its range from below and from above. */
const ZOOM_STEP = 0.015;
const SPRING_UP = 0.003;
const SPRING_DOWN = 0.02;
/** This near to the wanted scale it is left alone. */
const ZOOM_REACHED = 0.1;
/** An animated move that is this near to its end jumps there. Stage pixels. */
const MOVE_REACHED = 2;

/** The one result of `addPos`. */
const moved: Point = { x: 0, y: 0 };

/**
 * Place and scale of a map that is larger than the screen, kept so that its usable area fills the screen. The node shows what
 * is wanted once the owner applies it, in each of its updates: `update`, then `updateToNode` if that says so, else `reset`.
 *
 * Map points are in the node's own pixels. A node with a pivot must have it as its anchor.
 */
export abstract class MapCamera extends BaseImpl {
  static override readonly __cname: string = 'MapCamera';

  protected enableMove = true;
  protected enableScale = true;
  protected stageWidth = 0;
  protected stageHeight = 0;
  protected useWidth = 0;
  protected useHeight = 0;
  /** Change of the scale for each stage pixel by which two fingers part. */
  protected scaleFactor = 0.001;
  /** Stage point that stays in place while the scale changes. */
  protected scaleMidX = 0;
  protected scaleMidY = 0;
  /** While fingers pinch, nothing springs back. */
  protected isScale = false;

  protected node: UIObject | Sprite | undefined;
  protected nodeScale = 1;
  protected nodeX = 0;
  protected nodeY = 0;
  /** Pixels of the map by which the screen may leave the usable area above and below. */
  beyond = 0;

  /** The scale to which `nodeX` and `nodeY` belong. */
  private _oldScale = 1;
  private pivotX = 0;
  private pivotY = 0;
  private minX = 0;
  private maxX = 0;
  private minY = 0;
  private maxY = 0;
  private minCanScale = 0;
  private maxCanScale = 0;
  private minScale = 0;
  private maxScale = 0;
  private scaleTarget: number | undefined;
  /** Map point that an animated move brings into the middle. */
  private moveTarget: Readonly<Point> | undefined;

  /** The usable area lies in the middle of the map, shifted by the offsets. */
  init(
    enableMove: boolean,
    enableScale: boolean,
    stageWidth: number,
    stageHeight: number,
    useWidth: number,
    useHeight: number,
    mapWidth: number,
    mapHeight: number,
    offSetX = 0,
    offSetY = 0,
    scaleFactor = 0.001,
    limits: ScaleLimits = {},
  ): void {
    this.enableMove = enableMove;
    this.enableScale = enableScale;
    this.stageWidth = stageWidth;
    this.stageHeight = stageHeight;
    this.useWidth = useWidth;
    this.useHeight = useHeight;
    this.scaleFactor = scaleFactor;
    this.maxX = (useWidth - mapWidth) / 2 - offSetX;
    this.maxY = (useHeight - mapHeight) / 2 - offSetY;
    this.minX = this.maxX - useWidth;
    this.minY = this.maxY - useHeight;
    this.scaleMidX = stageWidth / 2;
    this.scaleMidY = stageHeight / 2;

    const filling = Math.max(stageWidth / useWidth, stageHeight / useHeight);
    this.minCanScale = Math.max(limits.minCanScale || 0.6, filling);
    this.minScale = Math.max(limits.minScale || 0.7, filling);
    // On a screen larger than the area the scale would else tremble between both ends
    this.maxCanScale = Math.max(limits.maxCanScale || 1.2, this.minCanScale);
    this.maxScale = Math.max(limits.maxScale || 1, this.minScale);
  }

  protected attach(node: UIObject | Sprite, pivotX: number, pivotY: number): void {
    this.node = node;
    this.pivotX = pivotX;
    this.pivotY = pivotY;
    this.reset();
  }

  // ---- Updates ----

  /** Moves on what is under way. True when the node doesn't show yet what is wanted. */
  update(): boolean {
    this.updateCheckMapScale();
    const isScaled = this.getScale() !== this.nodeScale || this._oldScale !== this.nodeScale;
    if (this._oldScale !== this.nodeScale) this.adjustPosAfterScale(this._oldScale, this.scaleMidX, this.scaleMidY);
    this.updateMove();
    return isScaled || this.getX() !== this.nodeX || this.getY() !== this.nodeY;
  }

  updateToNode(): void {
    if (this.getScale() !== this.nodeScale) this.setScale(this.nodeScale);
    if (this.getX() !== this.nodeX || this.getY() !== this.nodeY) this.setPos(this.nodeX, this.nodeY);
  }

  /** Wants what the node shows. */
  reset(): void {
    this.nodeScale = this._oldScale = this.getScale();
    this.nodeX = this.getX();
    this.nodeY = this.getY();
  }

  private updateCheckMapScale(): void {
    const { nodeScale, scaleTarget, minScale, maxScale } = this;
    if (this.isScale) return;
    if (scaleTarget !== undefined) {
      const rest = scaleTarget - nodeScale;
      if (Math.abs(rest) > ZOOM_REACHED) this.nodeScale += Math.sign(rest) * ZOOM_STEP;
    } else if (nodeScale < minScale) this.nodeScale = Math.min(nodeScale + SPRING_UP, minScale);
    else if (nodeScale > maxScale) this.nodeScale = Math.max(nodeScale - SPRING_DOWN, maxScale);
  }

  /** Half of the rest at a time. The end is worked out anew, since the scale may change on the way. */
  private updateMove(): void {
    if (!this.moveTarget) return;
    const x = this.getX();
    const y = this.getY();
    this.cameraAt(this.moveTarget.x, this.moveTarget.y);
    if (Math.hypot(this.nodeX - x, this.nodeY - y) < MOVE_REACHED) this.moveTarget = undefined;
    else this.setAndAdjustPos(x + (this.nodeX - x) / 2, y + (this.nodeY - y) / 2);
  }

  // ---- Place ----

  cameraToCenter(dx = 0, dy = 0): void {
    this.cameraAt(this.useWidth / 2 + dx, this.useHeight / 2 + dy);
  }

  /** Brings a map point into the middle of the screen, as far as the usable area allows. */
  cameraAt(mapX: number, mapY: number): void {
    this.setToMapPos(mapX, mapY, this.stageWidth / 2, this.stageHeight / 2);
  }

  /** The same, smoothly if wanted; else it ends a move under way. */
  cameraAtMapPos(mapX: number, mapY: number, animate = false): void {
    this.moveTarget = animate ? { x: mapX, y: mapY } : undefined;
    if (!animate) this.cameraAt(mapX, mapY);
  }

  /** A move under way ends where it has come to. */
  stopMove(): void {
    this.moveTarget = undefined;
  }

  isMoveing(): boolean {
    return this.moveTarget !== undefined;
  }

  isMoveFinish(): boolean {
    return !this.isMoveing();
  }

  /** The map point under a stage point. */
  getMapXByStageX(stageX: number, scale: number): number {
    return this.pivotX + (stageX - this.nodeX) / scale;
  }
  getMapYByStageY(stageY: number, scale: number): number {
    return this.pivotY + (stageY - this.nodeY) / scale;
  }

  /** Shows a map point at a stage point. */
  setToMapPos(mapX: number, mapY: number, stageX = 0, stageY = 0): void {
    const { nodeScale, pivotX, pivotY } = this;
    this.setAndAdjustPos((pivotX - mapX) * nodeScale + stageX, (pivotY - mapY) * nodeScale + stageY);
  }

  /** Every wanted place passes through here. */
  setAndAdjustPos(x: number, y: number, apply = false): void {
    const { beyond, nodeScale: scale, pivotX, pivotY } = this;
    const left = (this.minX + pivotX) * scale + this.stageWidth;
    const top = (this.minY - beyond + pivotY) * scale + this.stageHeight;
    this.nodeX = Math.max(left, Math.min((this.maxX + pivotX) * scale, x));
    this.nodeY = Math.max(top, Math.min((this.maxY + beyond + pivotY) * scale, y));
    this._oldScale = scale;
    if (apply) this.setPos(this.nodeX, this.nodeY);
  }

  /** Moves the node itself, at once. Answers how far it went in map pixels; the next call writes over that. */
  addPos(dx: number, dy: number): Readonly<Point> {
    const x = this.getX();
    const y = this.getY();
    this.setAndAdjustPos(x + dx, y + dy, true);
    moved.x = (this.nodeX - x) / this.nodeScale;
    moved.y = (this.nodeY - y) / this.nodeScale;
    return moved;
  }

  // ---- Scale ----

  /** What lay under a stage point at the old scale comes to lie there again. */
  adjustPosAfterScale(oldScale: number, stageX: number, stageY: number): void {
    this.setToMapPos(this.getMapXByStageX(stageX, oldScale), this.getMapYByStageY(stageY, oldScale), stageX, stageY);
  }

  setNodeScale(scale: number | undefined, apply = false): void {
    if (scale === undefined || Number.isNaN(scale)) return;
    this.scaleTarget = undefined;
    this.nodeScale = Math.min(Math.max(scale, this.minCanScale), this.maxCanScale);
    if (apply) this.setScale(this.nodeScale);
  }

  /** Changes the scale smoothly, also beyond its limits, and keeps it there until this is called without a scale. */
  setNodeScaleAni(scale?: number): void {
    this.scaleTarget = scale;
  }

  // ---- What is wanted, and what the node shows ----

  getRealScale(): number {
    return this.nodeScale;
  }
  getRealX(): number {
    return this.nodeX;
  }
  getRealY(): number {
    return this.nodeY;
  }

  getScale(): number {
    return this.node?.scaleX ?? 1;
  }
  getX(): number {
    return this.node?.x ?? 0;
  }
  getY(): number {
    return this.node?.y ?? 0;
  }

  setScale(scale: number): void {
    this.node?.setScale(scale, scale);
  }
  setPos(x: number, y: number): void {
    if (!this.node) return;
    this.node.x = x;
    this.node.y = y;
  }
}
