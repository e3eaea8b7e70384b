import { Emitter, fromStage, stage, toStage } from '../engine';
import type { Container } from 'pixi.js';
import type { Component } from './Component';
import { settle, tellResize } from './settle';
import type { UIEvents } from './UIObject';

/** What has a place and a size: set by code, given by the layout around it, or wanted by its content. */
export class Placed extends Emitter<UIEvents> {
  parent: Component | undefined;
  /** Absent once the object is disposed. */
  displayObject: Container | undefined;

  /** Set by code, so that layouts keep it and place the rest around it. */
  fixedWidth = false;
  fixedHeight = false;
  /** The layout of its parent gives it place and size. */
  placed = false;
  /** By how much its place makes it smaller or larger, in addition to its own scale. */
  laidScale = 1;
  /** Isn't drawn smaller than designed where a layout has made the component around it smaller. */
  protected legible = false;

  private _x = 0;
  private _y = 0;
  private _width = 0;
  private _height = 0;
  private _pivotX = 0;
  private _pivotY = 0;
  private _anchor = false;
  /**
   * Where the layout put it last; the rest of its place is what code has moved it since. Not a number if code has placed
   * it before any layout did, as it does with what is hidden at first: then it stays there.
   */
  private laidX = 0;
  private laidY = 0;
  /** A layout has given it its size, and may be no longer around it. */
  private laid = false;
  private _shiftX = 0;
  private _shiftY = 0;
  private centred = false;

  constructor(display: Container) {
    super();
    this.displayObject = display;
  }

  get x(): number {
    this.settlePlace();
    return this._x;
  }
  set x(x: number) {
    this.settlePlace();
    this._x = x;
    if (!this.placed) this.laidX = NaN;
    this.updatePlace();
  }

  get y(): number {
    this.settlePlace();
    return this._y;
  }
  set y(y: number) {
    this.settlePlace();
    this._y = y;
    if (!this.placed) this.laidY = NaN;
    this.updatePlace();
  }

  setXY(x: number, y: number): void {
    this.settlePlace();
    this._x = x;
    this._y = y;
    if (!this.placed) this.laidX = this.laidY = NaN;
    this.updatePlace();
  }

  /** Distance from its place at which it is drawn: transitions and knobs move so, whatever layouts and code do. */
  get shiftX(): number {
    return this._shiftX;
  }
  set shiftX(x: number) {
    this.shift(x, this._shiftY);
  }
  get shiftY(): number {
    return this._shiftY;
  }
  set shiftY(y: number) {
    this.shift(this._shiftX, y);
  }

  shift(x: number, y: number): void {
    this._shiftX = x;
    this._shiftY = y;
    this.updatePlace();
  }

  get width(): number {
    settle();
    return this._width;
  }
  set width(width: number) {
    this.fix(width, undefined);
  }

  get height(): number {
    settle();
    return this._height;
  }
  set height(height: number) {
    this.fix(undefined, height);
  }

  /** Ignored once there is no display object. */
  setSize(width: number, height: number): void {
    this.fix(width, height);
  }

  /** Its size as far as it is known: when a layout still waits to change it, `sizeChanged` tells of that. */
  get widthSoFar(): number {
    return this._width;
  }
  get heightSoFar(): number {
    return this._height;
  }

  get scaleX(): number {
    return (this.displayObject?.scale.x ?? 1) / this.laidScale;
  }
  set scaleX(scale: number) {
    if (this.displayObject) this.displayObject.scale.x = scale * this.laidScale;
    this.scaledByCode();
  }

  get scaleY(): number {
    return (this.displayObject?.scale.y ?? 1) / this.laidScale;
  }
  set scaleY(scale: number) {
    if (this.displayObject) this.displayObject.scale.y = scale * this.laidScale;
    this.scaledByCode();
  }

  setScale(x: number, y = x): void {
    this.displayObject?.scale.set(x * this.laidScale, y * this.laidScale);
    this.scaledByCode();
  }

  /** Degrees, clockwise. */
  get rotation(): number {
    return this.displayObject?.angle ?? 0;
  }
  set rotation(degrees: number) {
    if (this.displayObject) this.displayObject.angle = degrees;
  }

  get pivotX(): number {
    return this._pivotX;
  }
  get pivotY(): number {
    return this._pivotY;
  }

  /** Whether x and y place the pivot. */
  get pivotAsAnchor(): boolean {
    return this._anchor;
  }

  /** The point around which it turns and scales, in shares of its size; as anchor it is also the point that x and y place. */
  setPivot(x: number, y: number, anchor = this._anchor): void {
    // Where it is centred, its pivot decides how it moves when it takes another size
    if (this.centred) settle();
    this.laidX -= this.anchorX(this._width);
    this.laidY -= this.anchorY(this._height);
    this.designPivot(x, y, anchor);
    this.laidX += this.anchorX(this._width);
    this.laidY += this.anchorY(this._height);
  }

  protected designPivot(x: number, y: number, anchor: boolean): void {
    this._pivotX = x;
    this._pivotY = y;
    this._anchor = anchor;
    // Without a pivot, which is nearly always, the display object doesn't keep one
    if (!x && !y) this.displayObject?.pivot.set(0, 0);
    this.updatePlace();
  }

  /** Point of the stage at which a place within this object lies, and the other way round. */
  localToGlobal(x = 0, y = 0): { x: number; y: number } {
    settle();
    return this.displayObject ? toStage(this.displayObject, x, y) : { x, y };
  }
  globalToLocal(x = 0, y = 0): { x: number; y: number } {
    settle();
    return this.displayObject ? fromStage(this.displayObject, x, y) : { x, y };
  }

  /**
   * To the middle of its parent, or of the screen while it has none, or one without a size such as the container of a panel.
   * It stays there while its content changes its size.
   */
  center(): void {
    const around = this.parent?.width && this.parent.height ? this.parent : stage;
    const left = (around.width - this.width) / 2;
    const top = (around.height - this.height) / 2;
    this.setXY(left + this.anchorX(this._width), top + this.anchorY(this._height));
    this.centred = true;
  }

  // ---- For layouts ----

  /** Width that its content wants when there is no limit. */
  naturalWidth(): number {
    return this._width;
  }

  /** Height that its content wants at the width it gets. */
  naturalHeight(_width: number): number {
    return this._height;
  }

  /** How far it can be narrowed, and lowered at a width, where there is too little room. */
  leastWidth(): number {
    return this.naturalWidth();
  }
  leastHeight(width: number): number {
    return this.naturalHeight(width);
  }

  /** Has nothing to show as yet, so layouts give it no room unless its design does. */
  get isEmpty(): boolean {
    return false;
  }

  /** Has a width or height of its own, which layouts don't stretch. */
  get firmWidth(): boolean {
    return this.fixedWidth;
  }
  get firmHeight(): boolean {
    return this.fixedHeight;
  }

  /** Place and size that a layout gives it. What code has moved stays moved by as much. */
  lay(left: number, top: number, width: number, height: number, scale = 1): void {
    this.placed = this.laid = true;
    const laidScale = this.legible && this.parent ? Math.max(1, 1 / (this.parent.laidScale * this.scaleX)) : scale;
    this.rescale(laidScale);
    // It shrinks towards its pivot
    const x = left + this.anchorX(width) - this._pivotX * width * (1 - scale);
    const y = top + this.anchorY(height) - this._pivotY * height * (1 - scale);
    if (!Number.isNaN(this.laidX)) this._x += x - this.laidX;
    if (!Number.isNaN(this.laidY)) this._y += y - this.laidY;
    this.laidX = x;
    this.laidY = y;
    if (!this.resize(width, height)) this.updatePlace();
  }

  /** Leaves the places that it had under a former parent to the layout of the next one, which may have none. */
  forgetPlace(): void {
    this.placed = false;
    this.laidX = this._x;
    this.laidY = this._y;
    if (!this.laid) return;
    this.laid = false;
    this.rescale(1);
    this.sizeChanged();
  }

  /** To be called when its natural size may have changed: the layout around it runs again before drawing. */
  protected contentChanged(): void {
    this.parent?.childChanged(this);
  }

  /** Takes a size that its content gives, where no layout gives one. */
  ownSize(width: number, height: number): void {
    if (this.centred) {
      this._x -= (width - this._width) / 2 - this.anchorX(width - this._width);
      this._y -= (height - this._height) / 2 - this.anchorY(height - this._height);
    }
    this.resize(width, height);
  }

  /** Runs when width or height have changed. */
  protected sizeChanged(): void {}
  /** Runs when its place makes it smaller or larger than before. */
  protected rescaled(): void {}

  /** What code has put somewhere stays there, whatever waits to be placed. */
  private settlePlace(): void {
    if (this.centred || this.parent?.lays(this)) settle();
  }

  private rescale(laidScale: number): void {
    if (laidScale === this.laidScale) return;
    const { scaleX, scaleY } = this;
    this.laidScale = laidScale;
    this.displayObject?.scale.set(scaleX * laidScale, scaleY * laidScale);
    this.rescaled();
  }

  private scaledByCode(): void {
    if (this.legible && this.placed) this.parent?.childChanged(this);
  }

  private fix(width: number | undefined, height: number | undefined): void {
    settle();
    if (width !== undefined) this.fixedWidth = true;
    if (height !== undefined) this.fixedHeight = true;
    if (this.resize(width ?? this._width, height ?? this._height)) this.parent?.childChanged(this);
  }

  private resize(width: number, height: number): boolean {
    if (!this.displayObject || (width === this._width && height === this._height)) return false;
    this._width = width;
    this._height = height;
    this.updatePlace();
    this.sizeChanged();
    if (this.hears('resize')) tellResize(this);
    return true;
  }

  private anchorX(width: number): number {
    return this._anchor ? this._pivotX * width : 0;
  }
  private anchorY(height: number): number {
    return this._anchor ? this._pivotY * height : 0;
  }

  private updatePlace(): void {
    const display = this.displayObject;
    if (!display) return;
    const x = this._x + this._shiftX;
    const y = this._y + this._shiftY;
    if (!this._pivotX && !this._pivotY) {
      display.position.set(x, y);
      return;
    }
    const pivotX = this._pivotX * this._width;
    const pivotY = this._pivotY * this._height;
    display.pivot.set(pivotX, pivotY);
    display.position.set(this._anchor ? x : x + pivotX, this._anchor ? y : y + pivotY);
  }
}
