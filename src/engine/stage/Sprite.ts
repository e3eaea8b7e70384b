import { Graphics, Point } from 'pixi.js';
import type { DestroyOptions, Texture } from 'pixi.js';
import { Emitter } from '../Emitter';
import { loader } from '../load/ResourceLoader';
import { Patch } from '../patch/Patch';
import type { PointerEvents, PointerTarget, StageEvent } from './pointer';
import { stage } from './Stage';

const DEGREES = 180 / Math.PI;
const MIDDLE = { x: 0.5, y: 0.5 };
const place = new Point();

/**
 * A display node outside the kit: it holds other nodes, and can draw a picture and lines of its own below them.
 * Its size is stored, not measured; until one is given it is that of the picture. There are thousands of them, so what
 * few of them need is made when it is asked for.
 */
export class Sprite extends Patch implements PointerTarget {
  /** It takes the touches on its rectangle while anybody listens to them. */
  touchable = true;

  private heard: Emitter<PointerEvents> | undefined;
  private lines: Graphics | undefined;
  private shape: Sprite | undefined;
  private ownWidth: number | undefined;
  private ownHeight: number | undefined;
  /** Counts what was drawn, so that a picture that comes late is known. */
  private drawings = 0;

  get events(): Emitter<PointerEvents> {
    return (this.heard ??= new Emitter());
  }

  // ---- Place ----

  override get width(): number {
    return this.ownWidth ?? this.pictureWidth;
  }
  override set width(width: number) {
    this.ownWidth = width;
  }

  override get height(): number {
    return this.ownHeight ?? this.pictureHeight;
  }
  override set height(height: number) {
    this.ownHeight = height;
  }

  override setSize(size: number | { width: number; height?: number }, height?: number): void {
    const width = typeof size === 'number' ? size : size.width;
    this.ownWidth = width;
    this.ownHeight = (typeof size === 'number' ? height : size.height) ?? width;
  }

  /** Degrees, clockwise. */
  override get rotation(): number {
    return super.rotation * DEGREES;
  }
  override set rotation(degrees: number) {
    super.rotation = degrees / DEGREES;
  }

  override get angle(): number {
    return this.rotation;
  }
  override set angle(degrees: number) {
    this.rotation = degrees;
  }

  get scaleX(): number {
    return this.destroyed ? 1 : this.scale.x;
  }
  set scaleX(scale: number) {
    if (!this.destroyed) this.scale.x = scale;
  }

  get scaleY(): number {
    return this.destroyed ? 1 : this.scale.y;
  }
  set scaleY(scale: number) {
    if (!this.destroyed) this.scale.y = scale;
  }

  /** Harmless once it is destroyed. */
  setScale(x: number, y = x): this {
    if (!this.destroyed) this.scale.set(x, y);
    return this;
  }

  // ---- Drawing ----

  /** Size of the picture as it was drawn by hand: in an atlas its empty edges are cut off. 0 while there is none. */
  get pictureWidth(): number {
    return this.texture?.orig.width ?? 0;
  }
  get pictureHeight(): number {
    return this.texture?.orig.height ?? 0;
  }

  /** Whether the atlas names a point of its picture, such as where a house stands. */
  get isAnchored(): boolean {
    return !!this.texture?.defaultAnchor;
  }

  /**
   * Draws the picture of an address: at once when it is loaded, which the answer tells, else when it arrives. `drawn` is
   * called in both cases, unless something else was drawn meanwhile.
   */
  drawPicture(address: string, drawn?: (sprite: this) => void): boolean {
    const drawing = ++this.drawings;
    if (this.showPicture(address)) {
      drawn?.(this);
      return true;
    }
    this.show(undefined);
    void loader.load(address, 'image').then(() => {
      if (!this.destroyed && drawing === this.drawings && this.showPicture(address)) drawn?.(this);
    });
    return false;
  }

  /** Lines and areas above the picture. They can be drawn anew in every frame. */
  get graphics(): Graphics {
    if (!this.lines) {
      this.lines = new Graphics();
      this.lines.zIndex = -Number.MAX_VALUE;
      this.addChildAt(this.lines, 0);
    }
    return this.lines;
  }

  /** Takes away the picture and the lines. */
  clearDrawing(): void {
    this.drawings++;
    this.show(undefined);
    this.lines?.clear();
  }

  /** Puts the middle of its picture at its place, or the point that the atlas names. */
  centerPivot(): void {
    const { x, y } = this.texture?.defaultAnchor ?? MIDDLE;
    this.pivot.set(this.pictureWidth * x, this.pictureHeight * y);
  }

  /** Shows only what lies under the areas that another sprite has drawn, in the coordinates of this one. */
  maskWith(shape: Sprite | undefined): void {
    if (this.shape) this.removeChild(this.shape);
    this.shape = shape;
    this.mask = shape?.graphics ?? null;
    if (shape) this.addChild(shape);
  }

  private showPicture(address: string): boolean {
    const texture = loader.texture(address);
    if (!texture || !texture.width || !texture.height) return false;
    this.show(texture);
    return true;
  }

  private show(texture: Texture | undefined): void {
    this.texture = texture;
    this.right = this.pictureWidth;
    this.bottom = this.pictureHeight;
    this.changed();
  }

  // ---- Touches ----

  hit(x: number, y: number): PointerTarget | undefined {
    if (!this.visible || !this.touchable) return undefined;
    this.updateLocalTransform();
    this.localTransform.applyInverse({ x, y }, place);
    const { x: innerX, y: innerY } = place;
    this.sortChildren();
    for (let i = this.children.length - 1; i >= 0; i--) {
      const child = this.children[i]!;
      const target = child instanceof Sprite ? child.hit(innerX, innerY) : undefined;
      if (target) return target;
    }
    const inside = innerX >= 0 && innerY >= 0 && innerX < this.width && innerY < this.height;
    return inside && this.heard?.hearsAny ? this : undefined;
  }

  get node(): this | undefined {
    return this.destroyed ? undefined : this;
  }

  get above(): PointerTarget {
    for (let each = this.parent; each; each = each.parent) if (each instanceof Sprite) return each;
    return stage;
  }

  touched(event: StageEvent): void {
    this.heard?.emit(event.type, event);
  }

  /** The nodes that it holds live on, unless told otherwise. */
  override destroy(options?: DestroyOptions): void {
    this.lines?.destroy();
    super.destroy(options);
  }
}
