import { guarded, reportFault } from './faults';

type Handler = (...args: never[]) => unknown;

interface Timer {
  readonly owner: object | null;
  readonly handler: Handler;
  readonly args: readonly unknown[];
  /** Milliseconds of the scaled clock, or frames. */
  readonly every: number;
  readonly frames: boolean;
  readonly repeats: boolean;
  due: number;
  cleared: boolean;
}

interface Deferred {
  readonly owner: object | null;
  readonly handler: Handler;
  args: readonly unknown[];
}

/** What moves with the clock: tweens, transitions, frame clips, scrolling. */
export interface Ticking {
  /** `delta` is the scaled duration of the frame in milliseconds. */
  tick(delta: number): void;
}

/** Calls that defer further calls may do so this often in one frame; more is taken for an endless loop. */
const MOST_ROUNDS = 1000;

/**
 * The clock that drives everything that moves. It advances by whole frames: the stage gives it each frame's duration,
 * tests move it by hand, and while the app is hidden nobody does.
 */
export class Clock {
  /** Milliseconds since the start, scaled. */
  now = 0;
  /** Frames since the start. */
  frame = 0;
  /** Duration of the last frame in milliseconds: scaled for what is played back, unscaled for the time of day. */
  delta = 0;
  unscaledDelta = 0;
  /** 2 lets timers, tweens and transitions run at double speed. */
  scale = 1;

  private timers: Timer[] = [];
  private byOwner = new Map<object | null, Timer[]>();
  private deferred: Deferred[] = [];
  private ticking = new Set<Ticking>();
  private settling = new Set<() => void>();

  /** Runs one frame: timers, then what ticks, then the deferred calls, then the layouts that wait for drawing. */
  advance(milliseconds: number): void {
    this.unscaledDelta = milliseconds;
    this.delta = milliseconds * this.scale;
    this.now += this.delta;
    this.frame++;
    this.runTimers();
    for (const each of this.ticking) guarded(each.tick, each, this.delta);
    this.runDeferred();
    for (const settle of this.settling) guarded(settle, null);
  }

  once(milliseconds: number, owner: object | null, handler: Handler, args: readonly unknown[] = [], replace = true): void {
    this.arm(milliseconds, false, false, owner, handler, args, replace);
  }

  /** Repeats; a frame longer than the interval brings one call, not several. */
  loop(milliseconds: number, owner: object | null, handler: Handler, args: readonly unknown[] = [], replace = true): void {
    this.arm(milliseconds, false, true, owner, handler, args, replace);
  }

  frameOnce(frames: number, owner: object | null, handler: Handler, args: readonly unknown[] = [], replace = true): void {
    this.arm(frames, true, false, owner, handler, args, replace);
  }

  frameLoop(frames: number, owner: object | null, handler: Handler, args: readonly unknown[] = [], replace = true): void {
    this.arm(frames, true, true, owner, handler, args, replace);
  }

  clear(owner: object | null, handler: Handler): void {
    this.clearTimer(owner, handler);
    this.deferred = this.deferred.filter((call) => call.owner !== owner || call.handler !== handler);
  }

  clearAll(owner: object): void {
    for (const timer of this.byOwner.get(owner) ?? []) timer.cleared = true;
    this.byOwner.delete(owner);
    this.deferred = this.deferred.filter((call) => call.owner !== owner);
  }

  /** Calls at the end of the frame, once for each owner and handler however often asked; the last arguments count. */
  defer(owner: object | null, handler: Handler, ...args: unknown[]): void {
    const waiting = this.deferred.find((call) => call.owner === owner && call.handler === handler);
    if (waiting) waiting.args = args;
    else this.deferred.push({ owner, handler, args });
  }

  add(ticking: Ticking): void {
    this.ticking.add(ticking);
  }

  remove(ticking: Ticking): void {
    this.ticking.delete(ticking);
  }

  /** Registers a step that runs at the very end of each frame, before drawing. */
  beforeDrawing(settle: () => void): void {
    this.settling.add(settle);
  }

  private arm(
    every: number,
    frames: boolean,
    repeats: boolean,
    owner: object | null,
    handler: Handler,
    args: readonly unknown[],
    replace: boolean,
  ): void {
    if (replace) this.clearTimer(owner, handler);
    const timer: Timer = {
      owner,
      handler,
      args,
      every,
      frames,
      repeats,
      due: (frames ? this.frame : this.now) + every,
      cleared: false,
    };
    this.timers.push(timer);
    const own = this.byOwner.get(owner)?.filter((each) => !each.cleared) ?? [];
    own.push(timer);
    this.byOwner.set(owner, own);
  }

  private runTimers(): void {
    // Those armed by a timer of this frame wait for the next
    const count = this.timers.length;
    for (let i = 0; i < count; i++) {
      const timer = this.timers[i]!;
      const reached = timer.frames ? this.frame : this.now;
      if (timer.cleared || reached < timer.due) continue;
      if (!timer.repeats) this.finish(timer);
      else if ((timer.due += timer.every) <= reached) timer.due = reached + timer.every;
      guarded(timer.handler as (...args: unknown[]) => unknown, timer.owner, ...timer.args);
    }
    if (this.timers.some((timer) => timer.cleared)) this.timers = this.timers.filter((timer) => !timer.cleared);
  }

  private clearTimer(owner: object | null, handler: Handler): void {
    for (const timer of this.byOwner.get(owner) ?? []) if (timer.handler === handler) timer.cleared = true;
  }

  private finish(timer: Timer): void {
    timer.cleared = true;
    const left = this.byOwner.get(timer.owner)?.filter((each) => !each.cleared);
    if (left?.length) this.byOwner.set(timer.owner, left);
    else this.byOwner.delete(timer.owner);
  }

  private runDeferred(): void {
    for (let round = 0; this.deferred.length; round++) {
      if (round === MOST_ROUNDS) {
        this.deferred = [];
        return reportFault(new Error(`Deferred calls went on for ${MOST_ROUNDS} rounds in one frame`));
      }
      const calls = this.deferred;
      this.deferred = [];
      for (const { owner, handler, args } of calls) guarded(handler as (...args: unknown[]) => unknown, owner, ...args);
    }
  }
}

export const clock = new Clock();
