import { Container } from 'pixi.js';
import type { PointerTarget } from '../engine';
import { Controller } from './Controller';
import type { ControllerData } from './format';
import { services } from './services';
import { parseData, UIObject } from './UIObject';
import type { ChildAt, ChildName, ControllerAt, ControllerName, ShapeOf } from './views';

const INITIALISED = '__isInitByAddChild__';

/** Holds other objects. `V` is the shape of its view; without one it serves any view. */
// oxlint-disable-next-line typescript/no-explicit-any
export class Component<V = any> extends UIObject {
  declare readonly shape?: V;

  private readonly _children: UIObject[] = [];
  private readonly controllers = new Map<string, Controller>();
  private readonly found = new Map<string, UIObject>();
  private baseJson: object | null | undefined;

  /** Display object that holds the children. */
  protected readonly content: Container;

  constructor(display = new Container()) {
    super(display);
    this.content = display;
  }

  // ---- Children ----

  get children(): readonly UIObject[] {
    return this._children;
  }

  get numChildren(): number {
    return this._children.length;
  }

  addChild<T extends UIObject>(child: T): T {
    return this.addChildAt(child, this._children.length);
  }

  /** The index counts among the children of the same sorting order. */
  addChildAt<T extends UIObject>(child: T, index: number): T {
    if (child.parent === (this as Component)) {
      this.setChildIndex(child, index);
      return child;
    }
    child.removeFromParent();
    child.parent = this;
    this.insert(child, index);
    this.doAfterAddChild(child);
    return child;
  }

  removeChild(child: UIObject, dispose = false): void {
    const index = this._children.indexOf(child);
    if (index >= 0) this.removeChildAt(index, dispose);
  }

  removeChildAt(index: number, dispose = false): void {
    const child = this._children[index];
    if (!child) return;
    this._children.splice(index, 1);
    if (child.displayObject) this.content.removeChild(child.displayObject);
    child.parent = undefined;
    this.doRmoveChild(child);
    if (dispose) child.dispose();
  }

  removeChildren(dispose = false): void {
    while (this._children.length) this.removeChildAt(this._children.length - 1, dispose);
  }

  getChild(name: string): UIObject | undefined {
    return this._children.find((child) => child.name === name);
  }

  getChildAt(index: number): UIObject | undefined {
    return this._children[index];
  }

  getChildIndex(child: UIObject): number {
    return this._children.indexOf(child);
  }

  setChildIndex(child: UIObject, index: number): void {
    const former = this._children.indexOf(child);
    if (former < 0) return;
    this._children.splice(former, 1);
    this.insert(child, index);
  }

  /** Children of a named group, in child order. */
  getGroup(name: string): UIObject[] {
    return this._children.filter((child) => child.group === name);
  }

  /** Moves a child whose sorting order has changed. */
  resort(child: UIObject): void {
    this.setChildIndex(child, this._children.length);
  }

  private insert(child: UIObject, index: number): void {
    const order = child.sortingOrder;
    let first = 0;
    while (first < this._children.length && this._children[first]!.sortingOrder < order) first++;
    let last = first;
    while (last < this._children.length && this._children[last]!.sortingOrder === order) last++;
    const place = Math.min(Math.max(index, first), last);
    this._children.splice(place, 0, child);
    if (child.displayObject) this.content.addChildAt(child.displayObject, this.displayIndex(place));
  }

  /** Code may put display objects of its own beside the children's. */
  private displayIndex(place: number): number {
    const next = this._children[place + 1]?.displayObject;
    if (next?.parent === this.content) return this.content.getChildIndex(next);
    const former = this._children[place - 1]?.displayObject;
    return former?.parent === this.content ? this.content.getChildIndex(former) + 1 : 0;
  }

  // ---- Lookups; what was found once is kept ----

  /** The child of the first name, then its child of the second name, then that one's of the third. */
  tm<A extends ChildName<V>>(first: A): ChildAt<V, A>;
  tm<A extends ChildName<V>, B extends ChildName<ShapeOf<ChildAt<V, A>>>>(
    first: A,
    second: B,
  ): ChildAt<ShapeOf<ChildAt<V, A>>, B>;
  tm<
    A extends ChildName<V>,
    B extends ChildName<ShapeOf<ChildAt<V, A>>>,
    C extends ChildName<ShapeOf<ChildAt<ShapeOf<ChildAt<V, A>>, B>>>,
  >(first: A, second: B, third: C): ChildAt<ShapeOf<ChildAt<ShapeOf<ChildAt<V, A>>, B>>, C>;
  tm(...names: string[]): UIObject | undefined {
    this.warnIfDestroyed('tm', names);
    let found: UIObject | undefined = this;
    for (const name of names) {
      found = (found as Component).tmone?.(name);
      if (!found) return undefined;
    }
    return found;
  }

  tmone(name: string): UIObject | undefined {
    let child = this.found.get(name);
    if (!child && (child = this.getChild(name))) this.found.set(name, child);
    return child;
  }

  tmc<C extends ControllerName<V>>(name: C): ControllerAt<V, C> {
    this.warnIfDestroyed('tmc', [name]);
    return this.getController(name) as ControllerAt<V, C>;
  }

  getController(name: string): Controller | undefined {
    return this.controllers.get(name);
  }

  private warnIfDestroyed(operation: string, names: string[]): void {
    if (this.destroyed) services.error(`${operation} destroyed 节点已经销毁`);
    else if (this.parent?.destroyed) services.error(`${operation} parent.destroyed 节点已经销毁`);
    else return;
    services.warn(names.join('|'));
  }

  /** Custom text of the package item, where it holds JSON. */
  getBaseUserJsonData<T extends object = Record<string, unknown>>(): T | undefined {
    if (this.baseJson === undefined) this.baseJson = parseData(this.item?.data.data);
    return (this.baseJson ?? undefined) as T | undefined;
  }

  // ---- Entering and leaving a parent ----

  /** For the game's view classes: runs when it has come into a parent, once for each entry. */
  initByAddChild(): void {}

  doAfterAddChild(child: UIObject): void {
    if (!(child instanceof Component) || child.getUserData(INITIALISED)) return;
    child.setUserData(INITIALISED, true);
    child.initByAddChild();
    for (const inner of child._children.slice()) child.doAfterAddChild(inner);
  }

  doRmoveChild(child: UIObject, recursive = true): void {
    if (!(child instanceof Component) || !child.getUserData(INITIALISED)) return;
    child.removeClick();
    child.deleteUserData(INITIALISED);
    child.stopLoop();
    child.releaseByRemove();
    if (recursive) for (const inner of child._children.slice()) child.doRmoveChild(inner);
  }

  override dispose(): void {
    if (this.destroyed) return;
    for (const child of this._children.slice()) this.doRmoveChild(child, false);
    for (const child of this._children.slice()) child.dispose();
    super.dispose();
  }

  // ---- Touches ----

  protected override hitInside(x: number, y: number): PointerTarget | undefined {
    for (let i = this._children.length - 1; i >= 0; i--) {
      const target = this._children[i]!.hit(x, y);
      if (target) return target;
    }
    return super.hitInside(x, y);
  }

  // ---- For the kit ----

  /** Has the children placed anew before the next drawing, or before anybody asks for a place or size. */
  relayout(): void {}

  protected addController(data: ControllerData): void {
    this.controllers.set(data.name, new Controller(data, () => this.pageChanged()));
  }

  protected pageChanged(): void {}
}
