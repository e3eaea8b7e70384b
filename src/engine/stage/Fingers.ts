import { clock } from '../Clock';
import { fromStage, toStage } from './display';
import { dispatch, StageEvent } from './pointer';
import type { Finger, PointerKind, PointerTarget } from './pointer';

/** A finger on the stage, or a mouse over it. */
interface Pointer {
  readonly finger: Finger;
  down: boolean;
  /** What was under it last. */
  over: PointerTarget;
  /** What it was pressed on; a click needs to end there too. */
  pressed: PointerTarget | undefined;
  /** Where it was pressed: on the stage, and within what it was pressed on. */
  from: Place;
  spot: Place | undefined;
}

interface Place {
  readonly x: number;
  readonly y: number;
}

/** How far a finger that only taps may slip, in stage pixels. */
const SLIP = 20;
/** The second tap of a double tap comes this soon after the first, in milliseconds, and this near to it, in stage pixels. */
const SOON = 400;
const NEAR = 60;

/**
 * Turns what fingers, mouse and wheel do into events of the objects under them. The page feeds it, and tests or code
 * do so by hand: places are stage pixels, `key` tells the fingers apart.
 */
export class Fingers {
  private readonly pointers = new Map<number, Pointer>();
  /** Replaced and never changed, since events keep it. */
  private touches: readonly Finger[] = [];
  /** Where and when one was lifted last. */
  private lifted = { x: 0, y: 0, time: -Infinity };
  /** The tap whose second one is ignored. */
  private spent = this.lifted;
  private readonly ignored = new Set<number>();

  constructor(private readonly stage: PointerTarget) {}

  press(x: number, y: number, key = 0): void {
    // Its release got lost
    if (this.ignored.has(key) || this.pointers.get(key)?.down) this.lose(key);
    if (this.isIgnored(x, y)) return void this.ignored.add(key);
    const over = this.under(x, y);
    const finger = { id: this.freeId(), x, y };
    const spot = over.node && fromStage(over.node, x, y);
    this.pointers.set(key, { finger, down: true, over, pressed: over, from: { x, y }, spot });
    this.touches = [...this.touches, finger];
    this.send('press', over, finger);
  }

  /** A mouse moves without being pressed too. */
  move(x: number, y: number, key = 0): void {
    if (this.ignored.has(key)) return;
    const over = this.under(x, y);
    let pointer = this.pointers.get(key);
    if (!pointer) {
      pointer = { finger: { id: 0, x, y }, down: false, over, pressed: undefined, from: { x, y }, spot: undefined };
      this.pointers.set(key, pointer);
    }
    const left = pointer.over;
    pointer.finger.x = x;
    pointer.finger.y = y;
    pointer.over = over;
    if (left !== over) this.leave(left, over, pointer.finger);
    this.send('move', over, pointer.finger);
  }

  /** `hovers` for a mouse, which stays over the stage. */
  release(x: number, y: number, key = 0, hovers = false): void {
    if (this.ignored.delete(key)) return;
    const pointer = this.pointers.get(key);
    if (!pointer?.down) return;
    const { finger } = pointer;
    finger.x = x;
    finger.y = y;
    this.lifted = { x, y, time: clock.unscaledNow };
    const over = this.under(x, y);
    // Before anybody hears of the release and changes what is shown
    const clicked = pointer.pressed === over ? over : this.tapped(pointer);
    const left = pointer.over;
    pointer.over = over;
    // It has moved away from below the finger, or something has come between
    if (left !== over) this.leave(left, over, finger);
    this.send('release', over, finger);
    // A listener may have made something else of the press
    if (clicked && pointer.pressed === clicked) this.send('click', clicked, finger);
    this.lift(pointer);
    if (!hovers) this.pointers.delete(key);
  }

  /** It has left the screen, or the system has taken it away: neither release nor click. */
  lose(key = 0): void {
    if (this.ignored.delete(key)) return;
    const pointer = this.pointers.get(key);
    if (!pointer) return;
    this.pointers.delete(key);
    this.leave(pointer.over, undefined, pointer.finger);
    this.lift(pointer);
  }

  /** `notches` are above 0 away from the player, below 0 towards them; trackpads turn by parts of them. */
  wheel(x: number, y: number, notches: number): void {
    dispatch(new StageEvent('wheel', this.under(x, y), x, y, 0, this.touches, notches));
  }

  /** Something is being touched, held or dragged. */
  get isDown(): boolean {
    return this.touches.length > 0;
  }

  /** The finger or mouse button of an id, while it is down. */
  find(touchId: number): Finger | undefined {
    return this.touches.find((finger) => finger.id === touchId);
  }

  /** The press of this finger has become something else, such as scrolling: its release clicks nothing. */
  cancelClick(touchId: number): void {
    for (const pointer of this.pointers.values()) if (pointer.finger.id === touchId) pointer.pressed = undefined;
  }

  /** An object stands for something else from now on: who has pressed it, or what lies in it, didn't mean that. */
  cancelClicksOn(target: PointerTarget): void {
    for (const pointer of this.pointers.values()) if (isWithin(pointer.pressed, target)) pointer.pressed = undefined;
  }

  /** The last tap has opened or closed something. If the player taps twice, he doesn't mean what lies there now. */
  ignoreSecondTap(): void {
    this.spent = this.lifted;
  }

  /** Nobody would hear of a tap there. */
  isIgnored(x: number, y: number): boolean {
    const { spent } = this;
    return clock.unscaledNow < spent.time + SOON && Math.hypot(x - spent.x, y - spent.y) < NEAR;
  }

  private under(x: number, y: number): PointerTarget {
    return this.stage.hit(x, y) ?? this.stage;
  }

  /**
   * What a finger was pressed on has moved or grown since, as a window does that opens: it is tapped all the same, unless
   * something covers the spot now.
   */
  private tapped({ pressed, spot, from, finger }: Pointer): PointerTarget | undefined {
    if (!pressed?.node || !spot || Math.hypot(finger.x - from.x, finger.y - from.y) > SLIP) return undefined;
    const { x, y } = toStage(pressed.node, spot.x, spot.y);
    return this.under(x, y) === pressed ? pressed : undefined;
  }

  private send(type: PointerKind, target: PointerTarget, finger: Finger): void {
    dispatch(new StageEvent(type, target, finger.x, finger.y, finger.id, this.touches));
  }

  /** Tells what the finger was over, and all around that where the finger isn't any more. */
  private leave(left: PointerTarget, entered: PointerTarget | undefined, finger: Finger): void {
    let common: PointerTarget | undefined = left;
    while (common && !isWithin(entered, common)) common = common.above;
    dispatch(new StageEvent('out', left, finger.x, finger.y, finger.id, this.touches), common);
  }

  private lift(pointer: Pointer): void {
    this.touches = this.touches.filter((finger) => finger !== pointer.finger);
    pointer.down = false;
    pointer.pressed = undefined;
  }

  private freeId(): number {
    let id = 0;
    while (this.touches.some((finger) => finger.id === id)) id++;
    return id;
  }
}

function isWithin(inner: PointerTarget | undefined, outer: PointerTarget): boolean {
  for (let each = inner; each; each = each.above) if (each === outer) return true;
  return false;
}
