import { clock, isOnStage, stage } from '../engine';
import type { PointerEvents, PointerTarget, StageEvent } from '../engine';
import type { Component } from './Component';
import { parseData } from './customData';
import { setDraggable, startDrag, stopDrag } from './drag/dragging';
import type { ChildBase, Look } from './format';
import type { PackageItem } from './Package';
import { grey } from './parts/grey';
import { Placed } from './Placed';
import type { Root } from './Root';
import { services } from './services';

/** What the kit's objects tell. Most belong to one class: lists, scroll panes, clips, inputs, sliders. */
export interface UIEvents extends PointerEvents {
  /** The size has changed. */
  resize: void;
  dragStart: StageEvent;
  dragMove: StageEvent;
  dragEnd: StageEvent;
  /** The player has selected a button or dragged a slider. */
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

type Listener<T, B extends unknown[], K extends UIEventName> = (this: T, ...args: [...B, UIEvents[K]]) => unknown;
type AnyListener = (...args: never[]) => unknown;

/** The handler that `setOn` bound, kept in the user data under "setOnData" + event name. */
interface Remembered {
  caller: object | null | undefined;
  listener: AnyListener | undefined;
}

interface Looping {
  readonly caller: object | null;
  readonly method: (...args: unknown[]) => unknown;
  readonly args: unknown[];
  readonly stops: boolean;
}

const POINTER_KINDS = ['press', 'move', 'release', 'out', 'click', 'wheel'] as const;

/**
 * Whatever stands in a view. It knows its own place and size, so nobody walks the display tree for them, and owns the
 * display object that draws it.
 */
export class UIObject extends Placed implements PointerTarget {
  name = '';
  /** Named group of its view that it belongs to. */
  group: string | undefined;
  /** Custom text of the placed object. */
  data: string | undefined;
  /** The package item it was made from. */
  item: PackageItem | undefined;
  destroyed = false;
  touchable = true;
  /** Takes the touches on its whole rectangle although nobody listens to them here. */
  opaque = false;
  /** Touches on its corners reach what lies below. */
  isRound = false;
  /** Narrows that further, for places of the stage. */
  takesTouchAt: ((x: number, y: number) => boolean) | undefined;

  private _visible = true;
  private _shown = true;
  private _greyed = false;
  private _draggable = false;
  private _sortingOrder = 0;
  private userData: Map<string, unknown> | undefined;
  private json: object | null | undefined;
  private looping: Looping | undefined;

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

  /** Skin of the theme that it draws. */
  get skin(): string {
    return '';
  }
  set skin(_name: string) {}

  /** "#rrggbb" */
  get color(): string {
    return '';
  }
  set color(_color: string) {}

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

  /** Names of its package and of its item there. */
  get resourcePkgName(): string | undefined {
    return this.item?.package.name;
  }
  get resourceObjName(): string | undefined {
    return this.item?.name;
  }

  /** For reports. */
  get describe(): string {
    return this.resourceURL ?? `${this.name || this.constructor.name} in ${this.parent?.describe ?? 'no view'}`;
  }

  // ---- Touches ----

  get node(): PointerTarget['node'] {
    return this.displayObject;
  }

  get above(): PointerTarget | undefined {
    return this.parent;
  }

  hit(x: number, y: number): PointerTarget | undefined {
    const display = this.displayObject;
    if (!display || !this._visible || !this._shown || !this.touchable) return undefined;
    display.updateLocalTransform();
    const { a, b, c, d, tx, ty } = display.localTransform;
    const area = a * d - b * c;
    return this.hitInside((d * (x - tx) - c * (y - ty)) / area, (a * (y - ty) - b * (x - tx)) / area);
  }

  touched(event: StageEvent): void {
    this.emit(event.type, event);
  }

  /** The same in its own coordinates. */
  protected hitInside(x: number, y: number): PointerTarget | undefined {
    const { height, width } = this;
    if (!this.takesTouches || x < 0 || y < 0 || x >= width || y >= height) return undefined;
    if (this.isRound && Math.hypot((2 * x) / width - 1, (2 * y) / height - 1) > 1) return undefined;
    const place = this.takesTouchAt && this.localToGlobal(x, y);
    return place && !this.takesTouchAt!(place.x, place.y) ? undefined : this;
  }

  /** Whether anybody wants to know of touches on its rectangle. */
  get takesTouches(): boolean {
    if (this.opaque || this.parent?.offersChildren) return true;
    if (!this.hearsAny) return false;
    for (const kind of POINTER_KINDS) if (this.hears(kind)) return true;
    return false;
  }

  /** Touches end at the top-most object in any case, so there is nothing to do. */
  setSwallowTouches(_swallow: boolean): void {}

  /** Follows a finger that presses it and moves on, and tells so with `dragStart`, `dragMove` and `dragEnd`. */
  get draggable(): boolean {
    return this._draggable;
  }
  set draggable(draggable: boolean) {
    this._draggable = draggable;
    setDraggable(this, draggable);
  }

  /** Follows a finger that is down already. */
  startDrag(touchId = 0): void {
    startDrag(this, touchId);
  }

  stopDrag(): void {
    stopDrag(this);
  }

  // ---- Handlers that a view binds: one for each event ----

  setClick<T extends object | null, L extends Listener<T, B, 'click'>, B extends unknown[] | [] = []>(
    caller: T,
    listener: L,
    args?: B,
  ): void {
    this.setOn('click', caller, listener, args);
  }

  /** Takes off the given handler, or the one that `setClick` bound. */
  removeClick(caller?: object, listener?: AnyListener): void {
    this.removeOn('click', caller, listener);
  }

  /** Binds a handler in place of the one that was bound here for the same event. */
  setOn<K extends UIEventName, T extends object | null, L extends Listener<T, B, K>, B extends unknown[] | [] = []>(
    event: K,
    caller: T,
    listener: L,
    args?: B,
  ): void {
    this.removeOn(event);
    this.setUserData(`setOnData${event}`, { caller, listener } satisfies Remembered);
    this.on(event, caller, listener as never, ...(args ?? []));
  }

  removeOn(event: UIEventName, caller?: object, listener?: AnyListener): void {
    if (!this.displayObject) return;
    if (caller && listener) {
      this.off(event, caller, listener);
      return;
    }
    const bound = this.getUserData<Remembered>(`setOnData${event}`);
    if (!bound) return;
    if (bound.listener) this.off(event, bound.caller ?? null, bound.listener);
    this.deleteUserData(`setOnData${event}`);
  }

  // ---- The object's one repeating timer ----

  /**
   * Calls a method every so many milliseconds. It stops by itself once the object has left the stage or its caller is
   * destroyed; without `stopWhenInvalid` it only waits meanwhile.
   */
  loop<T extends object, L extends (this: T, ...args: B) => unknown, B extends unknown[] | [] = []>(
    interval: number,
    caller: T,
    method: L,
    args?: B,
    stopWhenInvalid = true,
  ): void {
    this.looping = { caller, method: method as never, args: args ?? [], stops: stopWhenInvalid };
    clock.loop(interval, this, this.tickLoop);
  }

  stopLoop(): void {
    if (!this.looping) return;
    this.looping = undefined;
    clock.clear(this, this.tickLoop);
  }

  /** Whose method its timer calls, while that runs. */
  get loopCaller(): object | null | undefined {
    return this.looping?.caller;
  }

  private tickLoop(): void {
    const { caller, method, args, stops } = this.looping!;
    const valid =
      this.parent && !this.parent.destroyed && this.onStage && caller && !(caller as { destroyed?: boolean }).destroyed;
    if (valid) method.apply(caller, args);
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

  /** The custom text of the placed object, where it holds an object. */
  getJsonData<T extends object = Record<string, unknown>>(): T | undefined {
    if (this.json === undefined) this.json = parseData(this.data);
    return (this.json ?? undefined) as T | undefined;
  }

  // ---- Shortcuts for placing, to be chained ----

  /** As large as the screen. */
  toFull(): this {
    this.setSize(stage.width, stage.height);
    return this;
  }

  toCenter(dx = 0, dy = 0): this {
    this.center();
    if (dx || dy) this.setXY(this.x + dx, this.y + dy);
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

  // ---- Life ----

  /** For the game's view classes: runs when the object has left its parent. */
  releaseByRemove(): void {}

  removeFromParent(): void {
    this.parent?.removeChild(this);
  }

  destroy(): void {
    this.dispose();
  }

  dispose(): void {
    if (this.destroyed) return;
    services.gone(this);
    this.removeFromParent();
    clock.clearAll(this);
    this.offAll();
    this.displayObject?.destroy({ children: true, context: true });
    this.displayObject = undefined;
    this.destroyed = true;
    this.cleanUserData();
  }

  // ---- For the kit ----

  /** Takes over what its view says of it, once, before anything else happens to it. */
  setup(design: ChildBase): void {
    this.name = design.name ?? '';
    this.group = design.group;
    this.data = design.data;
    if (design.pivot) this.designPivot(design.pivot[0], design.pivot[1], !!design.anchor);
    if (design.visible === false) this.visible = false;
    if (design.order) this.sortingOrder = design.order;
    this.legible = design.legible ?? false;
    this.apply(design);
  }

  /** Sets what is designed, when it is made and when a page changes it. Subclasses add what they know. */
  apply(look: Look): void {
    if (look.alpha !== undefined) this.alpha = look.alpha;
    if (look.rotation !== undefined) this.rotation = look.rotation;
    if (look.scaleX !== undefined) this.scaleX = look.scaleX;
    if (look.scaleY !== undefined) this.scaleY = look.scaleY;
    if (look.touchable !== undefined) this.touchable = look.touchable;
    if (look.greyed !== undefined) this.greyed = look.greyed;
    if (look.words !== undefined) this.design(look.words);
    if (look.icon !== undefined) this.icon = look.icon;
  }

  /** Shows designed words. */
  protected design(words: string): void {
    this.text = services.translate(words);
  }

  /** Runs before it is shown. */
  complete(): void {}

  /** Runs when it has come into a parent, and when it has left it. */
  entered(): void {}
  left(_recursive = true): void {}

  /** What moves in it for ever waits while nobody can see it, and is then where it would be. Entering its parent wakes it. */
  rest(_rests: boolean): void {}

  /** Its view tells on which skin it stands, and of which of its pictures, and again when that changes. */
  standOn(_skin: string, _picture?: UIObject): void {}

  protected greyedChanged(): void {
    if (this.displayObject) grey(this.displayObject, this._greyed);
  }

  protected visibilityChanged(): void {
    if (this.displayObject) this.displayObject.visible = this._visible && this._shown;
    this.parent?.childChanged(this);
  }
}
