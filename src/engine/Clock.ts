import { reportFault } from './faults';

type Handler = (...args: never[]) => unknown;
/** A handler that needs no more than it is given. */
type Fitting<T, A extends unknown[]> = (this: T, ...args: A) => unknown;

/** Sets a timer. The one that its owner had for the handler goes, unless `replace` is false. */
type Arm = <T extends object | null, H extends Fitting<T, A>, A extends unknown[] | [] = []>(
  time: number,
  owner: T,
  handler: H,
  args?: A,
  replace?: boolean,
) => void;

/** What a timer goes by. */
type Count = 'now' | 'unscaledNow' | 'frame';

interface Timer {
  readonly owner: object | null;
  readonly handler: Handler;
  readonly args: readonly unknown[];
  readonly every: number;
  readonly by: Count;
  readonly repeats: boolean;
  due: number;
  cleared: boolean;
}

interface Deferred {
  readonly owner: object | null;
  readonly handler: Handler;
  args: readonly unknown[];
  cleared: boolean;
}

/** What moves with the clock: tweens, transitions, frame clips, scrolling. */
export interface Ticking {
  /** Moves so little that not every frame needs to show it. Read when it is added. */
  readonly calm?: boolean;
  /** `delta` is the scaled duration of the frame in milliseconds. */
  tick(delta: number): void;
}

/** Milliseconds between two ticks of what is calm, also while all flies past; a frame may come a little early. */
const CALM_INTERVAL = 50;
const HURRIED_INTERVAL = 250;
const EARLY = 4;

/** Calls that defer further calls may do so this often in one frame; more is taken for an endless loop. */
const MOST_ROUNDS = 1000;

/**
 * The clock that drives everything that moves. It advances by whole frames: the stage gives it each frame's duration,
 * tests move it by hand, and while the app is hidden nobody does.
 */
export class Clock {
  /** Milliseconds since the start, scaled. */
  now = 0;
  unscaledNow = 0;
  /** Frames since the start. */
  frame = 0;
  /** Duration of the last frame in milliseconds: scaled for what is played back, unscaled for the time of day. */
  delta = 0;
  unscaledDelta = 0;
  /** 2 lets timers, tweens and transitions run at double speed. */
  scale = 1;

  readonly once: Arm = (...timer) => this.arm('now', false, ...timer);
  /** Repeats; a frame longer than the interval brings one call, not several. */
  readonly loop: Arm = (...timer) => this.arm('now', true, ...timer);
  readonly frameOnce: Arm = (...timer) => this.arm('frame', false, ...timer);
  readonly frameLoop: Arm = (...timer) => this.arm('frame', true, ...timer);
  // For what a faster game must not hurry, such as the network
  readonly unscaledOnce: Arm = (...timer) => this.arm('unscaledNow', false, ...timer);
  readonly unscaledLoop: Arm = (...timer) => this.arm('unscaledNow', true, ...timer);

  private timers: Timer[] = [];
  private readonly byOwner = new Map<object | null, Timer[]>();
  /** Some timers of the list are over, and leave it at the end of the frame. */
  private littered = false;
  private deferred: Deferred[] = [];
  /** The deferred calls that are running, so that one of them can still clear another. */
  private running: Deferred[] = [];
  private readonly ticking = new Set<Ticking>();
  /** They all tick in the same frames, and nothing of theirs is drawn anew in the others. */
  private readonly calm = new Set<Ticking>();
  /** Since they have ticked: scaled, and as time passes. */
  private calmDelta = 0;
  private calmFor = 0;
  /** The last frame in which nobody looked at what is calm. */
  private hurriedAt = -1;
  private readonly settling = new Set<() => void>();

  /** Runs one frame: timers, then what ticks, then the deferred calls and the layouts that wait for drawing. */
  advance(milliseconds: number): void {
    this.unscaledDelta = milliseconds;
    this.delta = milliseconds * this.scale;
    this.now += this.delta;
    this.unscaledNow += milliseconds;
    this.frame++;
    this.runTimers();
    this.runTicking();
    this.finishFrame();
  }

  clear(owner: object | null, handler: Handler): void {
    this.clearTimers(owner, handler);
    clearDeferred(this.deferred, owner, handler);
    clearDeferred(this.running, owner, handler);
  }

  clearAll(owner: object): void {
    const own = this.byOwner.get(owner);
    if (own) {
      for (const timer of own) timer.cleared = true;
      this.byOwner.delete(owner);
      this.littered = true;
    }
    clearDeferred(this.deferred, owner);
    clearDeferred(this.running, owner);
  }

  /** Calls at the end of the frame, once for each owner and handler however often asked; the last arguments count. */
  defer<T extends object | null, A extends unknown[]>(owner: T, handler: Fitting<T, A>, ...args: A): void {
    for (const call of this.deferred)
      if (call.handler === handler && call.owner === owner) {
        call.args = args;
        call.cleared = false;
        return;
      }
    this.deferred.push({ owner, handler, args, cleared: false });
  }

  add(ticking: Ticking): void {
    (ticking.calm ? this.calm : this.ticking).add(ticking);
  }

  /** In this frame everything on the screen flies past, so that nobody sees what is calm. */
  hurry(): void {
    this.hurriedAt = this.frame;
  }

  remove(ticking: Ticking): void {
    this.ticking.delete(ticking);
    this.calm.delete(ticking);
  }

  /** Registers a step that runs at the very end of each frame, before drawing. */
  beforeDrawing(settle: () => void): void {
    this.settling.add(settle);
  }

  /** Timers that are armed, for the statistics. */
  get timerCount(): number {
    let count = 0;
    for (const timer of this.timers) if (!timer.cleared) count++;
    return count;
  }

  get tickingCount(): number {
    return this.ticking.size + this.calm.size;
  }

  private arm(
    by: Count,
    repeats: boolean,
    every: number,
    owner: object | null,
    handler: Handler,
    args: readonly unknown[] = [],
    replace = true,
  ): void {
    if (replace) this.clearTimers(owner, handler);
    const timer: Timer = { owner, handler, args, every, by, repeats, due: this[by] + every, cleared: false };
    this.timers.push(timer);
    const own = this.byOwner.get(owner);
    if (own) own.push(timer);
    else this.byOwner.set(owner, [timer]);
  }

  private runTimers(): void {
    // Those armed by a timer of this frame wait for the next
    const count = this.timers.length;
    for (let i = 0; i < count; i++) {
      const timer = this.timers[i]!;
      const reached = this[timer.by];
      if (timer.cleared || reached < timer.due) continue;
      if (!timer.repeats) this.clearTimers(timer.owner, timer.handler, timer);
      else if ((timer.due += timer.every) <= reached) timer.due = reached + timer.every;
      call(timer);
    }
    if (!this.littered) return;
    this.littered = false;
    this.timers = this.timers.filter((timer) => !timer.cleared);
  }

  private clearTimers(owner: object | null, handler: Handler, only?: Timer): void {
    const own = this.byOwner.get(owner);
    if (!own) return;
    for (let i = own.length - 1; i >= 0; i--) {
      const timer = own[i]!;
      if (timer.handler !== handler || (only && timer !== only)) continue;
      timer.cleared = true;
      this.littered = true;
      own.splice(i, 1);
    }
    if (!own.length) this.byOwner.delete(owner);
  }

  private runTicking(): void {
    tickAll(this.ticking, this.delta);
    this.calmDelta += this.delta;
    this.calmFor += this.unscaledDelta;
    const interval = this.frame - this.hurriedAt > 1 ? CALM_INTERVAL : HURRIED_INTERVAL;
    if (this.calmFor < interval - EARLY) return;
    tickAll(this.calm, this.calmDelta);
    this.calmDelta = this.calmFor = 0;
  }

  /** Layouts may defer calls and deferred calls spoil layouts, so both run until nothing is left to do. */
  private finishFrame(): void {
    for (let round = 0; round < MOST_ROUNDS; round++) {
      this.running = this.deferred;
      this.deferred = [];
      for (const each of this.running) if (!each.cleared) call(each);
      if (this.deferred.length) continue;
      this.runSettling();
      if (!this.deferred.length) {
        this.running = [];
        return;
      }
    }
    this.deferred = [];
    this.running = [];
    reportFault(new Error(`Deferred calls went on for ${MOST_ROUNDS} rounds in one frame`));
  }

  private runSettling(): void {
    for (const settle of this.settling)
      try {
        settle();
      } catch (error) {
        reportFault(error);
      }
  }
}

function call(what: Timer | Deferred): void {
  try {
    what.handler.apply(what.owner, what.args as never[]);
  } catch (error) {
    reportFault(error);
  }
}

function tickAll(ticking: Iterable<Ticking>, delta: number): void {
  for (const each of ticking)
    try {
      each.tick(delta);
    } catch (error) {
      reportFault(error);
    }
}

function clearDeferred(calls: readonly Deferred[], owner: object | null, handler?: Handler): void {
  for (const each of calls) if (each.owner === owner && (!handler || each.handler === handler)) each.cleared = true;
}

export const clock = new Clock();
