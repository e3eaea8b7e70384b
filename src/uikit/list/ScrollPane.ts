import type { Container } from 'pixi.js';
import { clock, stage } from '../../engine';
import type { StageEvent, Ticking } from '../../engine';
import type { Component } from '../Component';
import type { ScrollData } from '../format';
import { settle } from '../settle';
import type { UIObject } from '../UIObject';
import { forgetFollower, offerFinger } from './fingers';
import type { Axis, Follower } from './fingers';
import { Glide } from './Glide';
import { ScrollView } from './ScrollView';

/** A finger that goes on this far past an end and lets go asks for more. Design pixels. */
const PULL = 50;
/** Steps for a notch of the wheel. */
const WHEEL_STEPS = 2;
const HAIR = 0.5;
/** Places that depend on sizes still unknown are found within a few attempts. */
const MOST_ATTEMPTS = 20;

/** A part of the content. */
export interface Area {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

/** Moves the content of a component under the player's finger. */
export class ScrollPane implements Follower, Ticking {
  /** Whether fingers and the wheel scroll it; code always does. */
  touch: boolean;
  /** Comes to rest where something begins: at an item of a list. */
  snap: boolean;
  /** Comes to rest at multiples of the view's size. */
  pages: boolean;
  /** Distance of `scrollLeft` and the like. */
  step = 50;

  /** For lists: where the line at a place begins, and the next one. */
  linesAt: ((place: number) => readonly [start: number, next: number]) | undefined;
  /** For lists: brings the items that have come into view, before anybody hears of the change. */
  refill: (() => void) | undefined;

  private readonly x = new Glide();
  private readonly y = new Glide();
  private readonly view: ScrollView;
  private headerHeld = 0;
  /** Place of the finger within the owner. */
  private finger = { x: 0, y: 0 };
  private toldX = 0;
  private toldY = 0;
  private ticking = false;
  /** Part of a notch that the wheel has turned so far. */
  private turned = 0;

  constructor(
    readonly owner: Component,
    private readonly data: ScrollData,
    /** Holds the children. */
    content: Container,
  ) {
    this.touch = data.touch ?? true;
    this.snap = data.snap ?? false;
    this.pages = data.pages ?? false;
    this.bounce = data.bounce ?? true;
    this.view = new ScrollView(owner, data, content);
  }

  // ---- Where it stands ----

  get scrollX(): number {
    settle();
    return this.x.position;
  }
  set scrollX(x: number) {
    this.go(false, x);
  }

  get scrollY(): number {
    settle();
    return this.y.position;
  }
  set scrollY(y: number) {
    this.go(false, undefined, y);
  }

  get contentWidth(): number {
    settle();
    return this.view.width;
  }
  get contentHeight(): number {
    settle();
    return this.view.height;
  }

  get viewWidth(): number {
    return this.owner.width;
  }
  get viewHeight(): number {
    return this.owner.height;
  }

  /** At the very bottom, left or right; a pixel is forgiven. */
  get atBottom(): boolean {
    return this.scrollY >= this.y.max - 1;
  }
  get atLeft(): boolean {
    return this.scrollX <= 1;
  }
  get atRight(): boolean {
    return this.scrollX >= this.x.max - 1;
  }

  /** Number of the page on show, where it scrolls by pages. */
  get page(): number {
    return this.main === 'x' ? Math.round(this.scrollX / this.viewWidth) : Math.round(this.scrollY / this.viewHeight);
  }
  set page(page: number) {
    if (this.main === 'x') this.scrollX = page * this.viewWidth;
    else this.scrollY = page * this.viewHeight;
  }

  // ---- How it behaves ----

  /** Gives way when it is pulled past an end. */
  get bounce(): boolean {
    return this.y.bounce;
  }
  set bounce(bounce: boolean) {
    this.x.bounce = this.y.bounce = bounce;
  }

  /** Share of its speed that is left after a sixtieth of a second. */
  get deceleration(): number {
    return this.y.deceleration;
  }
  set deceleration(rate: number) {
    this.x.deceleration = this.y.deceleration = rate;
  }

  /** Whether a finger can move anything here. */
  get scrolls(): boolean {
    return this.wants('x') || this.wants('y');
  }

  // ---- Scrolling by code ----

  scrollTo(x: number, y: number, animated = false): void {
    this.go(animated, x, y);
  }

  scrollTop(animated = false): void {
    this.go(animated, undefined, 0);
  }
  scrollBottom(animated = false): void {
    this.go(animated, undefined, () => this.y.max);
  }

  scrollUp(steps = 1, animated = false): void {
    this.scrollBy(0, -steps * this.step, animated);
  }
  scrollLeft(steps = 1, animated = false): void {
    this.scrollBy(-steps * this.step, 0, animated);
  }
  scrollRight(steps = 1, animated = false): void {
    this.scrollBy(steps * this.step, 0, animated);
  }

  /** Scrolls no further than it must; with `toStart` the child comes to the top, or to the left. */
  scrollToChild(child: UIObject, animated = false, toStart = false): void {
    this.reveal(
      () => {
        const from = this.placeOf(child, 0, 0);
        const to = this.placeOf(child, child.width, child.height);
        return { x: from.x, y: from.y, width: to.x - from.x, height: to.y - from.y };
      },
      animated,
      toStart,
    );
  }

  /** Brings an area into view. `find` tells it anew in each frame, since sizes may only be known on the way. */
  reveal(find: () => Area, animated = false, toStart = false): void {
    settle();
    const { x, y, width, height } = find();
    const sideX = toStart ? 'start' : hiddenSide(this.x, x, width);
    const sideY = toStart ? 'start' : hiddenSide(this.y, y, height);
    const aimX = (): number => (sideX === 'start' ? find().x : find().x + find().width - this.x.view);
    const aimY = (): number => (sideY === 'start' ? find().y : find().y + find().height - this.y.view);
    this.go(animated, sideX && aimX, sideY && aimY);
  }

  // ---- Header and footer ----

  /** Shown before the start while it is pulled down, and after the end. */
  get header(): Component | undefined {
    return this.view.header;
  }
  get footer(): Component | undefined {
    return this.view.footer;
  }

  /** Holds the header open at this height while something loads; 0 lets it go. */
  lockHeader(height: number): void {
    this.headerHeld = height;
    this.setEnds(true);
  }

  // ---- For the owner ----

  /** Told after each layout. */
  setContentSize(width: number, height: number): void {
    const { viewWidth, viewHeight } = this;
    // Shares of the view add up to a hair more or less than it
    if (Math.abs(width - viewWidth) < HAIR) width = viewWidth;
    if (Math.abs(height - viewHeight) < HAIR) height = viewHeight;
    this.view.resize(width, height, viewWidth);
    this.setEnds(false);
  }

  /** Where it stands in its main direction right now, without any layout that waits. */
  get place(): number {
    return this[this.main].within(this[this.main].position);
  }

  /** Size of the view in the main direction. */
  get extent(): number {
    return this[this.main].view;
  }

  /** Goes on from another place without being seen to move, since what comes before has changed its size. */
  shift(by: number): void {
    this[this.main].shift(by);
    if (this.main === 'x') this.toldX += by;
    else this.toldY += by;
    this.draw();
  }

  touched(event: StageEvent): void {
    if (event.type === 'press') this.press(event);
    else if (event.type === 'wheel') this.turn(event);
  }

  entered(): void {
    this.view.entered();
  }

  left(): void {
    forgetFollower(this);
    this.stopTicking();
    this.x.jump(this.x.position);
    this.y.jump(this.y.position);
    this.draw();
    this.view.left();
  }

  dispose(): void {
    this.left();
    this.view.dispose();
  }

  // ---- Under the finger ----

  wants(axis: Axis): boolean {
    if (!this.touch || (this.data.way !== 'both' && axis !== this.main)) return false;
    return this[axis].max > this[axis].min || (axis === this.main && this.isPulled);
  }

  follow(x: number, y: number): void {
    this.finger = this.owner.globalToLocal(x, y);
    this.x.hold();
    this.y.hold();
    this.startTicking();
  }

  moved(event: StageEvent): void {
    const { x, y } = this.owner.globalToLocal(event.x, event.y);
    if (this.wants('x')) this.x.pull(this.finger.x - x);
    if (this.wants('y')) this.y.pull(this.finger.y - y);
    this.finger = { x, y };
    this.update();
  }

  released(): void {
    const pulled = this[this.main].pulled;
    // Whoever hears of it may hold the header open
    if (pulled < -PULL) this.owner.emit('pullDown');
    else if (pulled > PULL) this.owner.emit('pullUp');
    this.x.release(this.main === 'x' ? this.stop : undefined);
    this.y.release(this.main === 'y' ? this.stop : undefined);
  }

  tick(): void {
    this.x.tick(clock.unscaledDelta);
    this.y.tick(clock.unscaledDelta);
    this.update();
    if (!this.x.resting || !this.y.resting) return;
    this.stopTicking();
    this.owner.emit('scrollEnd');
  }

  // ---- How it moves ----

  private get main(): Axis {
    return this.data.way === 'horizontal' ? 'x' : 'y';
  }

  /** Somebody waits for it to be pulled past an end, however little it holds. */
  private get isPulled(): boolean {
    return !!this.view.header || !!this.view.footer || this.owner.hears('pullDown') || this.owner.hears('pullUp');
  }

  /** Finds the place to rest at instead of the one that would be reached. */
  private get stop(): ((reached: number, from: number) => number) | undefined {
    if (this.pages) return this.stopAtPage;
    return this.snap && this.linesAt ? this.stopAtLine : undefined;
  }

  private readonly stopAtLine = (reached: number, from: number): number => {
    const [start, next] = this.linesAt!(reached);
    return nearer(reached, from, start, next);
  };

  /** A flick turns one page. */
  private readonly stopAtPage = (reached: number, from: number): number => {
    const size = this.extent;
    const page = Math.max(from - size, Math.min(from + size, reached));
    const start = Math.floor(page / size) * size;
    return nearer(page, from, start, start + size);
  };

  /** A press stops what is still running, and means nothing else then. */
  private press(event: StageEvent): void {
    if (!this.touch || !offerFinger(event, this) || (!this.x.running && !this.y.running)) return;
    stage.fingers.cancelClick(event.touchId);
    this.x.hold();
    this.y.hold();
  }

  private turn(event: StageEvent): void {
    // A turned wheel goes down a page, so a strip in it takes it only where nothing around can go that way
    const axis = this.wants('y') ? 'y' : 'x';
    if (!this.wants(axis) || (axis === 'x' && isInPage(this.owner))) return;
    const goal = this[axis].goal;
    if (this[axis].within(goal - Math.sign(event.wheel)) === goal) return;
    event.stop();
    const target = this[axis].within(goal - this.notches(event.wheel) * WHEEL_STEPS * this.step);
    if (target === goal) return;
    if (axis === 'x') this.scrollBy(target - goal, 0, true);
    else this.scrollBy(0, target - goal, true);
  }

  /** What rests only where something begins goes on by whole notches. */
  private notches(turned: number): number {
    if (!this.stop) return turned;
    this.turned = Math.sign(turned) === Math.sign(this.turned) ? this.turned + turned : turned;
    const notches = Math.round(this.turned);
    if (notches) this.turned = 0;
    return notches;
  }

  /** From where it is going, so that quick taps on an arrow add up. */
  private scrollBy(x: number, y: number, animated: boolean): void {
    settle();
    const { stop, main } = this;
    const goalX = this.x.goal + x;
    const goalY = this.y.goal + y;
    this.go(
      animated,
      x ? (main === 'x' && stop ? stop(goalX, this.x.goal) : goalX) : undefined,
      y ? (main === 'y' && stop ? stop(goalY, this.y.goal) : goalY) : undefined,
    );
  }

  /** An aim that depends on sizes still unknown is a function, asked again as they become known. */
  private go(animated: boolean, x?: number | (() => number), y?: number | (() => number)): void {
    settle();
    if (animated) {
      if (x !== undefined) this.x.head(x);
      if (y !== undefined) this.y.head(y);
      this.startTicking();
      return;
    }
    const isKnown = typeof x === 'number' || typeof y === 'number';
    for (let attempts = 0; attempts < MOST_ATTEMPTS; attempts++) if (!this.jump(x, y) || isKnown) break;
    this.update();
  }

  /** False when it is there already. */
  private jump(x?: number | (() => number), y?: number | (() => number)): boolean {
    const { position: formerX } = this.x;
    const { position: formerY } = this.y;
    if (x !== undefined) this.x.jump(typeof x === 'number' ? x : x());
    if (y !== undefined) this.y.jump(typeof y === 'number' ? y : y());
    if (formerX === this.x.position && formerY === this.y.position) return false;
    this.draw();
    this.refill?.();
    return true;
  }

  private update(): void {
    this.draw();
    if (this.x.position === this.toldX && this.y.position === this.toldY) return;
    this.refill?.();
    this.toldX = this.x.position;
    this.toldY = this.y.position;
    this.owner.emit('scroll');
  }

  private setEnds(gliding: boolean): void {
    const { x, y, view } = this;
    const { width, height } = this.owner;
    x.view = Math.max(1, width);
    y.view = Math.max(1, height);
    const beyondX = Math.max(0, view.width - width);
    const beyondY = Math.max(0, view.height - height);
    if (this.main === 'x') {
      x.setEnds(0 - this.headerHeld, beyondX, gliding);
      y.setEnds(0, beyondY, gliding);
    } else {
      x.setEnds(0, beyondX, gliding);
      y.setEnds(0 - this.headerHeld, beyondY, gliding);
    }
    this.draw();
    // A place that had to change is told with the next frame, since no code of the game may run in a layout
    if (!x.resting || !y.resting || x.position !== this.toldX || y.position !== this.toldY) this.startTicking();
  }

  private draw(): void {
    this.view.draw(this.x, this.y, this[this.main]);
  }

  /** Where a point of a child lies in the content. */
  private placeOf(child: UIObject, x: number, y: number): { x: number; y: number } {
    const onStage = child.localToGlobal(x, y);
    const place = this.owner.globalToLocal(onStage.x, onStage.y);
    return { x: place.x + this.x.position, y: place.y + this.y.position };
  }

  private startTicking(): void {
    if (this.ticking) return;
    this.ticking = true;
    clock.add(this);
  }

  private stopTicking(): void {
    this.ticking = false;
    clock.remove(this);
  }
}

/** A quarter of the way is enough to get on. */
const nearer = (reached: number, from: number, start: number, next: number): number =>
  reached - start > (next - start) * (reached > from ? 0.25 : 0.75) ? next : start;

/** On which side something lies out of view, if it does. What is larger than the view shows its beginning. */
function hiddenSide(glide: Glide, start: number, size: number): 'start' | 'end' | undefined {
  if (start < glide.position || size > glide.view) return 'start';
  return start + size > glide.position + glide.view ? 'end' : undefined;
}

function isInPage(owner: Component): boolean {
  for (let each = owner.parent; each; each = each.parent) if (each.scrollPane?.wants('y')) return true;
  return false;
}
