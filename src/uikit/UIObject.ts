import { clock, Emitter, isOnStage } from '../engine';
import type { Container } from 'pixi.js';
import type { PointerEvents, PointerTarget, StageEvent } from '../engine';
import type { Component } from './Component';
import type { ChildBase, Look } from './format';
import type { PackageItem } from './Package';
import type { Root } from './Root';
import { services } from './services';
import { settle } from './settle';

/** What the kit's objects tell. Most belong to one class: lists, scroll panes, clips, inputs, sliders. */
export interface UIEvents extends PointerEvents {
  /** The size has changed. */
  resize: void;
  dragStart: StageEvent;
  dragMove: StageEvent;
  dragEnd: StageEvent;
  /** A button was selected or not, a slider was dragged, a progress bar moved. */
  change: void;
  /** An item of a list was clicked. */
  clickItem: UIObject;
  scroll: void;
  scrollEnd: void;
  /** The player dragged past the start or the end and let go. */
  pullDown: void;
  pullUp: void;
  input: void;
  focus: void;
  blur: void;
  /** A frame clip has played to its end. */
  ended: void;
}

export type UIEventName = keyof UIEvents;

type Remembered = { caller: object | null; listener?: (...args: never[]) => unknown };

type Listener<T, B extends unknown[], K extends UIEventName> = (this: T, ...args: [...B, UIEvents[K]]) => unknown;

const POINTER_KINDS = ['press', 'move', 'release', 'out', 'click', 'wheel'] as const;

/**
 * Whatever stands in a view. It knows its own place and size, so nobody walks the display tree for them, and owns the
 * display object that draws it.
 */
export class UIObject extends Emitter<UIEvents> implements PointerTarget {
  name = '';
  parent: Component | undefined;
  /** Named group of its view that it belongs to. */
  group: string | undefined;
  /** Custom text of the placed object. */
  data: string | undefined;
  /** The package item it was made from. */
  item: PackageItem | undefined;
  destroyed = false;
  /** Absent once the object is disposed. */
  displayObject: Container | undefined;

  private _x = 0;
  private _y = 0;
  private _width = 0;
  private _height = 0;
  private _pivotX = 0;
  private _pivotY = 0;
  private _anchor = false;
  private _visible = true;
  private _shown = true;
  private _greyed = false;
  private _sortingOrder = 0;
  private userData?: Map<string, unknown>;
  private json: object | null | undefined;
  private looping: { caller: object | null; method: (...args: never[]) => unknown; args: unknown[]; stops: boolean } | undefined;

  touchable = true;
  /** Takes the touches on its whole rectangle although nobody listens to them here. */
  opaque = false;

  constructor(display: Container) {
    super();
    this.displayObject = display;
  }

  // ---- Place ----

  get x(): number {
    settle();
    return this._x;
  }
  set x(x: number) {
    this.setXY(x, this._y);
  }

  get y(): number {
    settle();
    return this._y;
  }
  set y(y: number) {
    this.setXY(this._x, y);
  }

  setXY(x: number, y: number): void {
    settle();
    this._x = x;
    this._y = y;
    this.updatePlace();
  }

  get width(): number {
    settle();
    return this._width;
  }
  set width(width: number) {
    this.setSize(width, this._height);
  }

  get height(): number {
    settle();
    return this._height;
  }
  set height(height: number) {
    this.setSize(this._width, height);
  }

  /** Ignored once there is no display object. */
  setSize(width: number, height: number): void {
    settle();
    if (!this.displayObject || (width === this._width && height === this._height)) return;
    this._width = width;
    this._height = height;
    this.sizeChanged();
    this.updatePlace();
    this.emit('resize');
  }

  get scaleX(): number {
    return this.displayObject?.scale.x ?? 1;
  }
  set scaleX(scale: number) {
    if (this.displayObject) this.displayObject.scale.x = scale;
  }

  get scaleY(): number {
    return this.displayObject?.scale.y ?? 1;
  }
  set scaleY(scale: number) {
    if (this.displayObject) this.displayObject.scale.y = scale;
  }

  setScale(x: number, y = x): void {
    this.displayObject?.scale.set(x, y);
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

  /** The point around which it turns and scales, in shares of its size; as anchor it is also the point that x and y place. */
  setPivot(x: number, y: number, anchor = this._anchor): void {
    this._pivotX = x;
    this._pivotY = y;
    this._anchor = anchor;
    this.updatePlace();
  }

  // ---- Look ----

  get alpha(): number {
    return this.displayObject?.alpha ?? 1;
  }
  set alpha(alpha: number) {
    if (this.displayObject) this.displayObject.alpha = alpha;
  }

  /** What is hidden stays on the stage: its timers go on. */
  get visible(): boolean {
    return this._visible;
  }
  set visible(visible: boolean) {
    if (visible === this._visible) return;
    this._visible = visible;
    this.visibilityChanged();
  }

  /** False while a page of its view hides it. */
  get shownByPage(): boolean {
    return this._shown;
  }
  set shownByPage(shown: boolean) {
    if (shown === this._shown) return;
    this._shown = shown;
    this.visibilityChanged();
  }

  get greyed(): boolean {
    return this._greyed;
  }
  set greyed(greyed: boolean) {
    if (greyed === this._greyed) return;
    this._greyed = greyed;
    this.greyedChanged();
  }

  /** Order among its siblings: any number, the highest on top; equal ones keep the order of adding. */
  get sortingOrder(): number {
    return this._sortingOrder;
  }
  set sortingOrder(order: number) {
    if (order === this._sortingOrder) return;
    this._sortingOrder = order;
    this.parent?.resort(this);
  }

  // ---- Content; harmless where there is none ----

  get text(): string {
    return '';
  }
  set text(_text: string | number) {}

  get icon(): string {
    return '';
  }
  set icon(_address: string) {}

  // ---- Where it is ----

  get onStage(): boolean {
    return !!this.displayObject && isOnStage(this.displayObject);
  }

  /** On the stage and hidden neither by itself nor by anything around it. */
  get reallyShown(): boolean {
    for (let each: UIObject | undefined = this; each; each = each.parent) if (!each._visible || !each._shown) return false;
    return this.onStage;
  }

  get root(): Root | undefined {
    return this.parent?.root;
  }

  /** Address of the item it was made from. */
  get resourceURL(): string | undefined {
    return this.item?.address;
  }

  // ---- Touches ----

  get above(): PointerTarget | undefined {
    return this.parent;
  }

  /** Whether anybody wants to know of touches on its rectangle. */
  get takesTouches(): boolean {
    return this.opaque || POINTER_KINDS.some((kind) => this.hears(kind));
  }

  hit(x: number, y: number): PointerTarget | undefined {
    if (!this.displayObject || !this._visible || !this._shown || !this.touchable) return undefined;
    this.displayObject.updateLocalTransform();
    const place = this.displayObject.localTransform.applyInverse({ x, y });
    return this.hitInside(place.x, place.y);
  }

  touched(event: StageEvent): void {
    this.emit(event.type, event);
  }

  /** The same in its own coordinates. */
  protected hitInside(x: number, y: number): PointerTarget | undefined {
    return this.takesTouches && x >= 0 && y >= 0 && x < this._width && y < this._height ? this : undefined;
  }

  // ---- Handlers that a view binds: one for each event ----

  setClick<T extends object | null, B extends unknown[] | []>(caller: T, listener: Listener<T, B, 'click'>, args?: B): void {
    this.setOn('click', caller, listener, args);
  }

  /** Takes off the given handler, or the one that `setClick` bound. */
  removeClick(caller?: object, listener?: (...args: never[]) => unknown): void {
    this.removeOn('click', caller, listener);
  }

  /** Binds a handler in place of the one that was bound here for the same event. */
  setOn<K extends UIEventName, T extends object | null, B extends unknown[] | []>(
    event: K,
    caller: T,
    listener: Listener<T, B, K>,
    args?: B,
  ): void {
    const key = `setOnData${event}`;
    const former = this.getUserData<Remembered>(key);
    if (former?.listener) this.off(event, former.caller, former.listener);
    this.setUserData(key, { caller, listener } satisfies Remembered);
    this.on(event, caller, listener as Listener<T, unknown[], K>, ...(args ?? []));
  }

  removeOn(event: UIEventName, caller?: object, listener?: (...args: never[]) => unknown): void {
    if (!this.displayObject) return;
    if (caller && listener) {
      this.off(event, caller, listener);
      return;
    }
    const former = this.getUserData<Remembered>(`setOnData${event}`);
    if (former?.listener) this.off(event, former.caller, former.listener);
    this.deleteUserData(`setOnData${event}`);
  }

  // ---- The object's one repeating timer ----

  /**
   * Calls a method every so many milliseconds. It stops by itself once the object has left the stage or its caller is
   * destroyed; without `stopWhenInvalid` it only waits meanwhile.
   */
  loop<T extends object, B extends unknown[] | []>(
    interval: number,
    caller: T,
    method: (this: T, ...args: B) => unknown,
    args?: B,
    replace = true,
    stopWhenInvalid = true,
  ): void {
    this.stopLoop();
    this.looping = { caller, method, args: args ?? [], stops: stopWhenInvalid };
    clock.loop(interval, this, this.tickLoop, [], replace);
  }

  stopLoop(): void {
    if (!this.looping) return;
    this.looping = undefined;
    clock.clear(this, this.tickLoop);
  }

  private tickLoop(): void {
    const { caller, method, args, stops } = this.looping!;
    const invalid =
      this.destroyed ||
      !this.parent ||
      this.parent.destroyed ||
      !this.onStage ||
      !caller ||
      (caller as { destroyed?: boolean }).destroyed;
    if (!invalid) (method as (...args: unknown[]) => unknown).apply(caller, args);
    else if (stops) this.stopLoop();
  }

  // ---- Data that views keep on it ----

  setUserData(key: string, value: unknown): void {
    (this.userData ??= new Map()).set(key, value);
  }

  getUserData<T = unknown>(key: string): T | undefined {
    return this.userData?.get(key) as T | undefined;
  }

  deleteUserData(key: string): void {
    this.userData?.delete(key);
  }

  cleanUserData(): void {
    this.userData = undefined;
  }

  /** How often it was taken from the pool: delayed work of an earlier use compares it. */
  getObjUseTime(): number {
    return this.getUserData<number>('_objUseTime') ?? 0;
  }

  /** The custom text of the placed object, where it holds JSON. */
  getJsonData<T extends object = Record<string, unknown>>(): T | undefined {
    if (this.json === undefined) this.json = parseData(this.data);
    return (this.json ?? undefined) as T | undefined;
  }

  // ---- Shortcuts for placing, to be chained ----

  /** As large as the kit's root. */
  toFull(): this {
    const root = this.requireRoot();
    this.setSize(root.width, root.height);
    return this;
  }

  toCenter(dx = 0, dy = 0): this {
    this.center();
    this.setXY(this.x + dx, this.y + dy);
    return this;
  }

  toFullCenter(dx = 0, dy = 0): this {
    return this.toFull().toCenter(dx, dy);
  }

  toParent(parent: Component): this {
    parent.addChild(this);
    return this;
  }

  toCenterParent(parent: Component, dx = 0, dy = 0): this {
    return this.toCenter(dx, dy).toParent(parent);
  }

  toFullCenterParent(parent: Component, dx = 0, dy = 0): this {
    return this.toFull().toCenter(dx, dy).toParent(parent);
  }

  /** To the middle of its parent, or of the root while it has none. */
  center(): void {
    const around = this.parent ?? this.requireRoot();
    const left = (around.width - this.width) / 2;
    const top = (around.height - this.height) / 2;
    this.setXY(left + (this._anchor ? this._pivotX * this._width : 0), top + (this._anchor ? this._pivotY * this._height : 0));
  }

  // ---- Life ----

  /** For the game's view classes: runs when the object has left its parent. */
  releaseByRemove(): void {}

  removeFromParent(): void {
    this.parent?.removeChild(this);
  }

  destroy(): void {
    if (!this.destroyed) this.dispose();
  }

  dispose(): void {
    if (this.destroyed) return;
    this.stopLoop();
    services.gone(this);
    this.removeFromParent();
    this.offAll();
    this.displayObject?.destroy({ children: true });
    this.displayObject = undefined;
    this.destroyed = true;
    this.cleanUserData();
  }

  // ---- For the kit ----

  /** Sets what is designed, when it is made and when a page changes it. Subclasses add what they know. */
  apply(look: Look): void {
    if (look.alpha !== undefined) this.alpha = look.alpha;
    if (look.rotation !== undefined) this.rotation = look.rotation;
    if (look.scaleX !== undefined) this.scaleX = look.scaleX;
    if (look.scaleY !== undefined) this.scaleY = look.scaleY;
    if (look.touchable !== undefined) this.touchable = look.touchable;
    if (look.greyed !== undefined) this.greyed = look.greyed;
    if (look.words !== undefined) this.text = services.translate(look.words);
    if (look.icon !== undefined) this.icon = look.icon;
  }

  /** Takes over what its view says of it, once, before anything else happens to it. */
  setup(design: ChildBase): void {
    this.name = design.name ?? '';
    this.group = design.group;
    this.data = design.data;
    if (design.pivot) this.setPivot(...design.pivot, design.anchor);
    if (design.visible === false) this.visible = false;
    this.apply(design);
  }

  /**
   * The size that its content wants. Texts break their lines for the width they may take, which the layout gives;
   * what has a size of its own answers with that.
   */
  naturalSize(_room: { width?: number; height?: number }): { width: number; height: number } {
    return { width: this._width, height: this._height };
  }

  /** To be called when the natural size may have changed: the layout around it runs again before drawing. */
  protected contentChanged(): void {
    this.parent?.relayout();
  }

  protected sizeChanged(): void {}

  protected greyedChanged(): void {}

  protected visibilityChanged(): void {
    if (this.displayObject) this.displayObject.visible = this._visible && this._shown;
  }

  private updatePlace(): void {
    const display = this.displayObject;
    if (!display) return;
    const pivotX = this._pivotX * this._width;
    const pivotY = this._pivotY * this._height;
    display.pivot.set(pivotX, pivotY);
    display.position.set(this._x + (this._anchor ? 0 : pivotX), this._y + (this._anchor ? 0 : pivotY));
  }

  private requireRoot(): Root {
    return this.root ?? theRoot()!;
  }
}

let theRoot: () => Root | undefined = () => undefined;

/** The root registers itself, so that objects without a parent know the size of the screen. */
export const setRoot = (root: Root): void => {
  theRoot = () => root;
};

export function parseData(data: string | undefined): object | null {
  if (!data?.includes('jsonData')) return null;
  try {
    const parsed: unknown = JSON.parse(data);
    return parsed !== null && typeof parsed === 'object' ? parsed : null;
  } catch {
    services.error(`Custom data is no JSON: ${data}`);
    return null;
  }
}
