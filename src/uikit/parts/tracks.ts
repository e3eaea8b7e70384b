import { steepness } from '../../engine';
import type { Ease } from '../../engine';

export type Value = number | boolean | string;

/** A step's way from one value to another, or a value that is there at once. */
export interface Step {
  readonly at: number;
  readonly milliseconds: number;
  readonly from?: number;
  readonly to: Value;
  readonly ease: Ease;
  /** -1 for ever. */
  readonly times: number;
  readonly yoyo: boolean;
}

/** Less is the rounding error of angles and scales, which objects keep in another form. */
const LEAST_CHANGE = 1e-6;
/** Changes that nobody sees. Hundreds breathe in a city. */
const UNSEEN: Readonly<Record<string, number>> = { shiftX: 0.25, shiftY: 0.25, rotation: 0.1 };
/** The same for growth: in pixels, and as a share for what is small or has no size. */
const UNSEEN_GROWTH = 0.5;
const MOST_UNSEEN = 0.005;

interface Sized {
  readonly widthSoFar?: number;
  readonly heightSoFar?: number;
}

interface Access {
  read(target: Record<string, Value>): Value;
  write(target: Record<string, Value>, value: Value): void;
}

/** Hundreds breathe in a city, and browsers find a property much faster by a name that stands in the code. */
const ACCESS: Readonly<Record<string, Access | undefined>> = {
  scaleX: { read: (target) => target.scaleX!, write: (target, value) => void (target.scaleX = value) },
  scaleY: { read: (target) => target.scaleY!, write: (target, value) => void (target.scaleY = value) },
  shiftX: { read: (target) => target.shiftX!, write: (target, value) => void (target.shiftX = value) },
  shiftY: { read: (target) => target.shiftY!, write: (target, value) => void (target.shiftY = value) },
  rotation: { read: (target) => target.rotation!, write: (target, value) => void (target.rotation = value) },
  alpha: { read: (target) => target.alpha!, write: (target, value) => void (target.alpha = value) },
};

const accessTo = (property: string): Access =>
  ACCESS[property] ?? {
    read: (target) => target[property]!,
    write: (target, value) => void (target[property] = value),
  };

/**
 * One property of an object, shared by all transitions that move it. `own` is what the object has apart from them:
 * whatever somebody else has written last.
 */
class Moved {
  own: Value;
  private written: Value;
  private readonly access: Access;

  constructor(
    private readonly target: Record<string, Value>,
    readonly property: string,
  ) {
    this.access = accessTo(property);
    this.own = this.written = target[property]!;
  }

  write(value: Value): void {
    this.see();
    this.put(this.relativeTo(value));
  }

  /** Unless somebody else has written it meanwhile. */
  restore(): void {
    this.see();
    this.put(this.own);
  }

  private see(): void {
    const found = this.access.read(this.target);
    const same = typeof found === 'number' ? Math.abs(found - (this.written as number)) < LEAST_CHANGE : found === this.written;
    if (!same) this.own = found;
  }

  private put(value: Value): void {
    this.access.write(this.target, value);
    this.written = value;
  }

  /** An object that code has made smaller is still smaller while it moves. */
  private relativeTo(value: Value): Value {
    switch (this.property) {
      case 'scaleX':
      case 'scaleY':
        return (this.own as number) * (value as number);
      case 'rotation':
        return (this.own as number) + (value as number);
      default:
        return value;
    }
  }
}

const moved = new WeakMap<object, Map<string, Moved>>();

function movedOf(target: object, property: string): Moved {
  let own = moved.get(target);
  if (!own) moved.set(target, (own = new Map()));
  let found = own.get(property);
  if (!found) own.set(property, (found = new Moved(target as Record<string, Value>, property)));
  return found;
}

/** The steps of a transition that change the same property of an object. */
export class Track {
  /** In the order in which they begin. */
  readonly steps: Step[] = [];
  private readonly moved: Moved;
  private shown: Value | undefined;
  /** No change can be seen before that time of the play. */
  stillUntil = -Infinity;

  constructor(
    readonly target: object,
    readonly property: string,
  ) {
    this.moved = movedOf(target, property);
  }

  /** Shows how things stand at the beginning of a play. */
  begin(time: number): void {
    this.shown = undefined;
    this.stillUntil = -Infinity;
    this.moved.restore();
    this.show(time);
  }

  show(time: number): void {
    if (time < this.stillUntil) return;
    const step = this.stepAt(time);
    // What will move stands at its start beforehand, or it would jump there
    const value = step ? valueAt(step, time) : this.steps[0]!.from;
    // After a step's end others may write the property
    if (value === undefined || value === this.shown) return;
    const least = this.unseen();
    const change = least ? Math.abs((value as number) - (this.shown as number)) : Infinity;
    const isSeen = !(change < least!) || this.steps.some(({ from, to }) => value === to || value === from);
    if (isSeen) {
      this.shown = value;
      this.moved.write(value);
    }
    if (least && step?.milliseconds) this.stillUntil = this.reaches(step, isSeen ? least : least - change, time);
  }

  restore(): void {
    this.moved.restore();
  }

  /** A change that is too small to be seen; nothing where any counts. */
  private unseen(): number | undefined {
    const { property } = this;
    // Asking for the final size would have all layouts made
    const target = this.target as Sized;
    if (property === 'scaleX') return Math.min(UNSEEN_GROWTH / (target.widthSoFar ?? 0), MOST_UNSEEN);
    if (property === 'scaleY') return Math.min(UNSEEN_GROWTH / (target.heightSoFar ?? 0), MOST_UNSEEN);
    return UNSEEN[property];
  }

  private stepAt(time: number): Step | undefined {
    let step: Step | undefined;
    for (const each of this.steps) if (each.at <= time) step = each;
    return step;
  }

  /** The earliest time at which a step may have changed its value so much, or turns, or another begins. */
  private reaches({ at, ease, from, milliseconds, to }: Step, change: number, time: number): number {
    const speed = (Math.abs((to as number) - from!) * steepness(ease)) / milliseconds;
    const turn = at + (Math.floor((time - at) / milliseconds) + 1) * milliseconds;
    const next = this.steps.find((each) => each.at > time)?.at ?? Infinity;
    return Math.min(time + change / speed, turn, next);
  }
}

function valueAt({ at, ease, from, milliseconds, times, to, yoyo }: Step, time: number): Value {
  if (from === undefined) return to;
  const passed = time - at;
  const over = !milliseconds || (times >= 0 && passed >= milliseconds * times);
  const run = over ? times - 1 : Math.floor(passed / milliseconds);
  const share = over ? 1 : passed / milliseconds - run;
  const way = yoyo && run % 2 ? 1 - ease(share) : ease(share);
  return from + ((to as number) - from) * way;
}
