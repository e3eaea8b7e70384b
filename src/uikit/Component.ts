import { AlphaMask, Container, Graphics } from 'pixi.js';
import { guarded, Patch } from '../engine';
import type { PointerTarget, StageEvent } from '../engine';
import { blueprintOf } from './Blueprint';
import type { Blueprint } from './Blueprint';
import { Controller } from './Controller';
import { carryOut, createChild } from './create';
import { parseData } from './customData';
import type { BoxData, ComponentData, Look, ScrollData } from './format';
import { Layout } from './layout/Layout';
import { ScrollPane } from './list/ScrollPane';
import type { PackageItem } from './Package';
import type { Changed } from './pages';
import { Transition } from './parts/Transition';
import type { Placed } from './Placed';
import { services } from './services';
import { unsettle } from './settle';
import type { Unsettled } from './settle';
import { UIObject } from './UIObject';
import type { ChildAt, ChildName, ControllerAt, ControllerName, MoveAt, MoveName, ShapeOf } from './views';

const NONE: readonly never[] = [];

/** Holds other objects. `V` is the shape of its view; without one it serves any view. */
// oxlint-disable-next-line typescript/no-explicit-any
export class Component<V = any> extends UIObject implements Unsettled {
  declare readonly shape?: V;

  /** Widest that a text in it may become, 0 for no limit. */
  maxWidth = 0;
  scrollPane: ScrollPane | undefined;

  waits = false;
  run = 0;

  /** Display object that holds the children. */
  protected content: Container;

  /** A design that is carried out when somebody first looks into the component, or when it is shown. */
  private postponed: ComponentData | undefined;
  /** Pages that it shall have then. */
  private postponedPages: Look['pages'];
  private readonly made: UIObject[] = [];
  /** Those that nobody has seen yet are still to be made. */
  private _pieces: (UIObject | undefined)[] = [];
  private missing = 0;
  private _controllers: readonly Controller[] = NONE;
  private blueprint: Blueprint | undefined;
  private changed: (Changed | undefined)[] | undefined;
  private layout: Layout | undefined;
  private edge: Graphics | undefined;
  private found: Map<string, UIObject> | undefined;
  private transitions: Map<string, Transition> | undefined;
  private itemJson: object | null | undefined;
  private initialised = false;

  constructor(display = new Container()) {
    super(display);
    this.content = display;
  }

  /**
   * Whether what comes, goes or hides in it has only this component prepared for drawing anew, and not all around it. For
   * scenes, windows and parts of the HUD; each costs a draw call.
   */
  get isolated(): boolean {
    return this.displayObject?.isRenderGroup ?? false;
  }
  set isolated(isolated: boolean) {
    if (this.displayObject) this.displayObject.isRenderGroup = isolated;
  }

  /** Children of its view in the order of the design, whatever code does to their order. */
  get pieces(): readonly UIObject[] {
    if (this.postponed) this.complete();
    if (this.missing) this.makeMissing();
    return this._pieces as UIObject[];
  }

  /** One of them, by its index. */
  piece(index: number): UIObject | undefined {
    if (this.postponed) this.complete();
    return this._pieces[index] ?? (index < this._pieces.length ? this.make(index) : undefined);
  }

  /** The same if it has been made. */
  madePiece(index: number): UIObject | undefined {
    return this._pieces[index];
  }

  get controllers(): readonly Controller[] {
    if (this.postponed) this.complete();
    return this._controllers;
  }

  // ---- Children ----

  private get _children(): UIObject[] {
    if (this.postponed) this.complete();
    if (this.missing) this.makeMissing();
    return this.made;
  }

  get children(): readonly UIObject[] {
    return this._children;
  }

  get numChildren(): number {
    return this._children.length;
  }

  addChild<T extends UIObject>(child: T): T {
    return this.addChildAt(child, this._children.length);
  }

  /** The index counts among all children, but the order of sorting comes first. */
  addChildAt<T extends UIObject>(child: T, index: number): T {
    if (child.parent === (this as Component)) {
      this.setChildIndex(child, index);
      return child;
    }
    child.removeFromParent();
    child.parent = this;
    child.forgetPlace();
    this.insert(child, index);
    this.childChanged(child);
    this.doAfterAddChild(child);
    return child;
  }

  removeChild(child: UIObject, dispose = false): void {
    const index = this.made.indexOf(child);
    if (index < 0) return;
    this.made.splice(index, 1);
    if (child.displayObject) this.content.removeChild(child.displayObject);
    child.parent = undefined;
    child.placed = false;
    this.childChanged(child);
    this.doRmoveChild(child);
    if (dispose) child.dispose();
  }

  removeChildAt(index: number, dispose = false): void {
    const child = this._children[index];
    if (child) this.removeChild(child, dispose);
  }

  removeChildren(dispose = false): void {
    while (this._children.length) this.removeChildAt(this._children.length - 1, dispose);
  }

  getChild(name: string): UIObject | undefined {
    if (this.postponed) this.complete();
    for (const child of this.made) if (child.name === name) return child;
    if (!this.missing || !name) return undefined;
    const index = this.blueprint!.data.children.findIndex((child) => child.name === name);
    return index < 0 || this._pieces[index] ? undefined : this.make(index);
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
    const children = this.made;
    const order = child.sortingOrder;
    let place = Math.min(Math.max(index, 0), children.length);
    while (place > 0 && children[place - 1]!.sortingOrder > order) place--;
    while (place < children.length && children[place]!.sortingOrder < order) place++;
    children.splice(place, 0, child);
    if (child.displayObject) this.show(child.displayObject, place);
  }

  /** Code may put display objects of its own beside the children's, so it follows the neighbours. */
  private show(display: Container, place: number): void {
    const { children } = this.content;
    const former = this.made[place - 1]?.displayObject;
    const next = this.made[place + 1]?.displayObject;
    let index = children.length;
    if (former && former !== children.at(-1)) index = children.indexOf(former) + 1;
    else if (!former && next) index = children.indexOf(next);
    // Moved within its parent it leaves its old place first
    if (display.parent === this.content && children.indexOf(display) < index) index--;
    this.content.addChildAt(display, index);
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
    let child = this.found?.get(name);
    if (!child && (child = this.getChild(name))) (this.found ??= new Map()).set(name, child);
    return child;
  }

  tmc<C extends ControllerName<V>>(name: C): ControllerAt<V, C> {
    this.warnIfDestroyed('tmc', [name]);
    return this.getController(name) as ControllerAt<V, C>;
  }

  getController(name: string): Controller | undefined {
    for (const controller of this.controllers) if (controller.name === name) return controller;
    return undefined;
  }

  getTransition<M extends MoveName<V>>(name: M): MoveAt<V>;
  getTransition(name: string): Transition | undefined {
    if (this.postponed) this.complete();
    let transition = this.transitions?.get(name);
    const moves = this.blueprint?.data.moves?.[name];
    if (!transition && moves) {
      transition = new Transition(this, name, moves);
      (this.transitions ??= new Map()).set(name, transition);
    }
    return transition;
  }

  private warnIfDestroyed(operation: string, names: string[]): void {
    if (this.destroyed) services.error(`${operation} destroyed 节点已经销毁`);
    else if (this.parent?.destroyed) services.error(`${operation} parent.destroyed 节点已经销毁`);
    else return;
    services.warn(names.join('|'));
  }

  /** Custom text of the package item, where it holds an object. */
  getBaseUserJsonData<T extends object = Record<string, unknown>>(): T | undefined {
    if (this.itemJson === undefined) this.itemJson = parseData(this.item?.data.data);
    return (this.itemJson ?? undefined) as T | undefined;
  }

  // ---- Entering and leaving a parent ----

  /** For the game's view classes: runs when it is fully built from its package. */
  setupAfterAdd(): void {}

  /** For the game's view classes: runs when it has come into a parent, once for each entry. */
  initByAddChild(): void {}

  doAfterAddChild(child: UIObject): void {
    child.entered();
  }

  doRmoveChild(child: UIObject, recursive = true): void {
    child.left(recursive);
  }

  override entered(): void {
    if (this.initialised) return;
    this.initialised = true;
    this.scrollPane?.entered();
    guarded(this.initByAddChild, this);
    for (const child of this.made.slice()) child.entered();
    this.moveAlways();
  }

  override left(recursive = true): void {
    if (!this.initialised) return;
    this.clearOnLeave();
    this.removeClick();
    this.initialised = false;
    this.stopLoop();
    this.scrollPane?.left();
    for (const transition of this.transitions?.values() ?? NONE) transition.left();
    guarded(this.releaseByRemove, this);
    if (recursive) for (const child of this.made.slice()) child.left();
  }

  override rest(rests: boolean): void {
    if (this.transitions) for (const transition of this.transitions.values()) transition.rest(rests);
    for (const child of this.made) child.rest(rests);
  }

  /** For lists: runs before all else when it leaves its parent. */
  protected clearOnLeave(): void {}

  override dispose(): void {
    if (this.destroyed) return;
    this.postponed = undefined;
    // Its hooks find the children alive
    this.removeFromParent();
    const children = this.made.slice();
    for (const child of children) child.left(false);
    for (const child of children) child.dispose();
    this.scrollPane?.dispose();
    super.dispose();
  }

  // ---- Touches ----

  override get takesTouches(): boolean {
    return super.takesTouches || !!this.scrollPane?.scrolls;
  }

  /** Its children take touches on their rectangles, as the items of a list do that can be tapped. */
  get offersChildren(): boolean {
    return false;
  }

  override touched(event: StageEvent): void {
    super.touched(event);
    this.scrollPane?.touched(event);
  }

  protected override hitInside(x: number, y: number): PointerTarget | undefined {
    if ((this.edge || this.scrollPane) && !(x >= 0 && y >= 0 && x < this.width && y < this.height)) return undefined;
    const left = this.content === this.displayObject ? 0 : this.content.x;
    const top = this.content === this.displayObject ? 0 : this.content.y;
    for (let i = this.made.length - 1; i >= 0; i--) {
      const target = this.made[i]!.hit(x - left, y - top);
      if (target) return target;
    }
    return super.hitInside(x, y);
  }

  // ---- Made from its design ----

  /** Takes over its design, once. Views hold much that their pages hide, so it isn't carried out before it is wanted. */
  take(data: ComponentData, item?: PackageItem): void {
    this.item = item;
    this.opaque = data.opaque ?? false;
    this.maxWidth = data.maxWidth ?? 0;
    if (data.pivot) this.designPivot(data.pivot[0], data.pivot[1], !!data.anchor);
    this.postponed = data;
  }

  override complete(): void {
    const { postponed } = this;
    if (!postponed) return;
    this.postponed = undefined;
    carryOut(this, postponed);
    if (this.postponedPages && !this.destroyed) this.selectPages(this.postponedPages);
    this.postponedPages = undefined;
    if (!this.initialised) return;
    this.scrollPane?.entered();
    for (const child of this.made.slice()) child.entered();
    this.moveAlways();
  }

  /** Not in step with others of its kind. */
  private moveAlways(): void {
    const { always, calm = false } = this.blueprint?.data ?? {};
    const transition = always && (this as Component).getTransition(always);
    if (!transition) return;
    transition.calm = calm;
    transition.play(undefined, -1, -Math.random() * transition.length);
  }

  /** Makes what its design says. */
  build(data: ComponentData): void {
    const blueprint = blueprintOf(data);
    this.blueprint = blueprint;
    if (typeof data.overflow === 'object') this.scroll(data.overflow);
    else if (data.overflow) this.clip();
    if (data.controllers) this._controllers = data.controllers.map((each, index) => new Controller(each, index, this));

    const pieces = data.children.map((child, index) =>
      blueprint.isPatient(index, this._controllers) ? undefined : createChild(child),
    );
    for (const piece of pieces) {
      if (!piece) continue;
      piece.parent = this;
      this.made.push(piece);
      if (piece.displayObject) this.content.addChild(piece.displayObject);
    }
    this._pieces = pieces;
    // Only now: while children are made, a layout around it may ask for its size
    this.layout = new Layout(this, blueprint);
    for (const piece of pieces) if (piece?.sortingOrder) this.resort(piece);
    this.missing = pieces.length - this.made.length;
    for (const [text, picture] of blueprint.standing) pieces[text]?.standOn(pieces[picture]!.skin, pieces[picture]);
    if (data.mask !== undefined) this.cutAlong(pieces[data.mask]!.displayObject!);
    this.showPages();
    for (let i = 0; i < pieces.length; i++) {
      const piece = pieces[i];
      if (piece && ((piece.visible && piece.shownByPage) || blueprint.keeping.has(i))) piece.complete();
    }
    this.relayout();
    this.built(data);
    guarded(this.setupAfterAdd, this);
  }

  /** For classes of the kit: all children are there. */
  protected built(_data: ComponentData): void {}

  /** A picture cuts along its outline, all else along its edges. */
  private cutAlong(shape: Container): void {
    const display = this.displayObject!;
    if (shape instanceof Patch) {
      display.setMask({ channel: 'alpha' });
      display.addEffect(new AlphaMask({ mask: shape }));
    } else display.mask = shape;
  }

  /** Cuts what reaches beyond the edges. To be called before the first child comes. */
  protected clip(): void {
    this.edge = new Graphics();
    this.content = new Container();
    this.content.mask = this.edge;
    this.displayObject!.addChild(this.content, this.edge);
  }

  /** For classes that know whether anything reaches beyond the edges: a mask costs draw calls. */
  protected cutAtEdges(isCut: boolean): void {
    this.edge!.visible = isCut;
    this.content.mask = isCut ? this.edge! : null;
  }

  /** Lets the content move under the finger. To be called before the first child comes. */
  protected scroll(data: ScrollData): void {
    this.content = new Container();
    this.displayObject!.addChild(this.content);
    this.scrollPane = new ScrollPane(this, data, this.content);
  }

  override apply(look: Look): void {
    super.apply(look);
    if (look.pages && this.postponed) this.postponedPages = { ...this.postponedPages, ...look.pages };
    else this.selectPages(look.pages);
  }

  private selectPages(pages: Look['pages']): void {
    for (const name in pages) this.getController(name)?.select(pages[name]!);
  }

  /** Told by its controllers. */
  pageChanged(controller: number): void {
    this.showPages(controller);
    if (this.blueprint?.placing.has(controller)) this.relayout();
  }

  /** Told by pictures. */
  skinChanged(picture: UIObject): void {
    for (const [text, below] of this.blueprint?.standing ?? NONE)
      if (this._pieces[below] === picture) this._pieces[text]?.standOn(picture.skin);
    this.relayout();
  }

  private showPages(controller?: number): void {
    const { changing } = this.blueprint!;
    for (let i = 0; i < changing.length; i++) {
      const { asked, index } = changing[i]!;
      if (controller !== undefined && !asked.has(controller)) continue;
      if (this._pieces[index]) this.showPage(i);
      else if (!this.blueprint!.isPatient(index, this._controllers)) this.make(index);
    }
  }

  /** Has one of the children that pages change look as they stand. */
  private showPage(i: number): void {
    const each = this.blueprint!.changing[i]!;
    const piece = this._pieces[each.index]!;
    if (piece.destroyed) return;
    const former = this.changed?.[i];
    const changed = each.update(piece, this._controllers, former);
    if (changed !== former) (this.changed ??= [])[i] = changed;
  }

  // ---- Children that come late ----

  private makeMissing(): void {
    for (let index = 0; index < this._pieces.length; index++) if (!this._pieces[index]) this.make(index);
  }

  private make(index: number): UIObject | undefined {
    const { changing, data, standing } = this.blueprint!;
    const piece = createChild(data.children[index]!);
    this.missing--;
    piece.parent = this;
    // Above those that the design has below it
    let below = index - 1;
    while (below >= 0 && this._pieces[below]?.parent !== this) below--;
    this._pieces[index] = piece;
    this.insert(piece, below < 0 ? 0 : this.made.indexOf(this._pieces[below]!) + 1);
    for (const [text, picture] of standing) if (text === index) piece.standOn(this._pieces[picture]!.skin, this._pieces[picture]);
    const page = changing.findIndex((each) => each.index === index);
    if (page >= 0) this.showPage(page);
    if (piece.visible && piece.shownByPage) piece.complete();
    if (this.initialised) piece.entered();
    this.childChanged(piece);
    return piece;
  }

  // ---- Layout ----

  override get width(): number {
    if (this.postponed) this.complete();
    return super.width;
  }
  override set width(width: number) {
    super.width = width;
  }

  override get height(): number {
    if (this.postponed) this.complete();
    return super.height;
  }
  override set height(height: number) {
    super.height = height;
  }

  /** Has the children placed anew before the next drawing, or before anybody asks for a place or size. */
  relayout(): void {
    const { layout } = this;
    if (!layout || (this.waits && !layout.measured)) return;
    layout.measured = false;
    if (unsettle(this) && this.placed && !(this.firmWidth && this.firmHeight)) this.parent?.relayout();
  }

  /** Whether it gives a child its place: a layout does so with those of its design only. */
  lays(child: Placed): boolean {
    return this.layout ? this._pieces.includes(child as UIObject) : this.laysAll;
  }

  /** For classes that place their children by rules of their own. */
  protected get laysAll(): boolean {
    return false;
  }

  /** Told by children that come, go, or may want another place. */
  childChanged(child: Placed): void {
    if (this.lays(child)) this.relayout();
  }

  arrange(): void {
    const { layout, placed } = this;
    if (!layout || this.destroyed) return;
    layout.arrange(placed || this.fixedWidth ? this.width : undefined, placed || this.fixedHeight ? this.height : undefined);
    if (!placed) this.ownSize(layout.viewWidth, layout.viewHeight);
    this.scrollPane?.setContentSize(layout.contentWidth, layout.contentHeight);
  }

  arranged(): void {}

  override get firmWidth(): boolean {
    return this.fixedWidth || this.blueprint?.data.box.width !== undefined;
  }
  override get firmHeight(): boolean {
    return this.fixedHeight || this.blueprint?.data.box.height !== undefined;
  }

  /** Sizes that no page, content or screen changes: nobody needs to measure the children for them. */
  private get firmBox(): BoxData | undefined {
    const { box } = this.blueprint!.data;
    return box.when || box.tall ? undefined : box;
  }

  override naturalWidth(): number {
    return this.fixedWidth || !this.layout ? this.width : (this.firmBox?.width ?? this.layout.wantedWidth());
  }
  override leastWidth(): number {
    return this.fixedWidth || !this.layout ? this.width : (this.firmBox?.width ?? this.layout.wantedWidth(true));
  }
  override naturalHeight(width: number): number {
    return this.fixedHeight || !this.layout ? this.height : (this.firmBox?.height ?? this.layout.wantedHeight(width));
  }
  override leastHeight(width: number): number {
    return this.fixedHeight || !this.layout ? this.height : (this.firmBox?.height ?? this.layout.wantedHeight(width, true));
  }

  protected override visibilityChanged(): void {
    if (this.postponed && this.visible && this.shownByPage) this.complete();
    super.visibilityChanged();
  }

  protected override sizeChanged(): void {
    this.edge?.clear().rect(0, 0, this.width, this.height).fill(0xffffff);
    if (this.layout) unsettle(this);
  }

  /** Legible children keep their size. */
  protected override rescaled(): void {
    if (this.layout) unsettle(this);
  }
}
