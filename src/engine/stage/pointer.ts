import type { Container } from 'pixi.js';
import { guarded } from '../faults';

/** A finger or mouse button that is down, in stage pixels. */
export interface Finger {
  readonly id: number;
  x: number;
  y: number;
}

/** What happens to an object under a finger. `out` comes when a finger that moves leaves it. */
export type PointerKind = 'press' | 'move' | 'release' | 'out' | 'click' | 'wheel';

/** A pointer event on its way from the top-most object under it up to the stage. */
export class StageEvent {
  /** The object that hears it right now. */
  current: PointerTarget;
  stopped = false;

  constructor(
    readonly type: PointerKind,
    readonly target: PointerTarget,
    /** Place in stage pixels. */
    readonly x: number,
    readonly y: number,
    /** 0 for the first finger or the mouse, 1 for a second one. */
    readonly touchId = 0,
    /** All fingers that are down, first to last. One that is lifted just now still counts. */
    readonly touches: readonly Finger[] = [],
    /** Notches by which a wheel is turned away from the player, below 0 for one turned back. Trackpads turn by parts of them. */
    readonly wheel = 0,
  ) {
    this.current = target;
  }

  /** Keeps it from the objects further up. */
  stop(): void {
    this.stopped = true;
  }
}

export type PointerEvents = Record<PointerKind, StageEvent>;

/** What can lie under a finger: sprites on the stage and the objects of the kit. */
export interface PointerTarget {
  /** What stands on the stage for it, and moves. */
  readonly node?: Container | undefined;
  /** The top-most object that takes touches at a place, given in the coordinates around this one. */
  hit(x: number, y: number): PointerTarget | undefined;
  /** Who hears an event next. */
  readonly above: PointerTarget | undefined;
  /** Tells its own listeners. */
  touched(event: StageEvent): void;
}

/** Sends an event up from its target, as a real one or made by code; `end` and what is above it don't hear it. */
export function dispatch(event: StageEvent, end?: PointerTarget): void {
  for (let target: PointerTarget | undefined = event.target; target && target !== end && !event.stopped; target = target.above) {
    event.current = target;
    guarded(target.touched, target, event);
  }
}
