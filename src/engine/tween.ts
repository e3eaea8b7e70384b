import { clock } from './Clock';
import { easing } from './easing';
import type { Ease, EaseName } from './easing';
import { guarded, reportFault } from './faults';

/** The properties of an object that are numbers. */
export type Numbers<T> = { [K in keyof T as T[K] extends number ? K : never]?: number };

export interface TweenOptions {
  ease?: Ease | EaseName;
  /** Milliseconds before it begins; the values to start from are read then. */
  delay?: number;
  done?: () => void;
  /** Stops the other tweens of the object first. */
  replace?: boolean;
}

export interface Tween {
  readonly running: boolean;
  /** Leaves the object as it is; the completion doesn't run. */
  stop(): void;
}

type Values = Record<string, number>;

class Run implements Tween {
  running = true;
  private from: number[] | undefined;
  private readonly names: string[];
  private readonly begin: number;

  constructor(
    readonly target: object,
    private readonly to: Values,
    private readonly milliseconds: number,
    private readonly ease: Ease,
    delay: number,
    private readonly done: (() => void) | undefined,
  ) {
    this.names = Object.keys(to);
    this.begin = clock.now + delay;
  }

  stop(): void {
    this.running = false;
  }

  step(now: number): void {
    if (now < this.begin) return;
    // What is disposed needs no stopping
    if ((this.target as { destroyed?: boolean }).destroyed) return this.stop();
    const values = this.target as Values;
    this.from ??= this.names.map((name) => values[name]!);
    const passed = now - this.begin;
    const over = passed >= this.milliseconds;
    const way = over ? 1 : this.ease(passed / this.milliseconds);
    for (let i = 0; i < this.names.length; i++) {
      const name = this.names[i]!;
      const to = this.to[name]!;
      values[name] = over ? to : this.from[i]! + (to - this.from[i]!) * way;
    }
    if (!over || !this.running) return;
    this.running = false;
    if (this.done) guarded(this.done, null);
  }
}

let runs: Run[] = [];

const ticking = {
  tick(): void {
    let ended = false;
    // Those that begin meanwhile are reached too, and stand at their start
    for (const run of runs) {
      if (run.running)
        try {
          run.step(clock.now);
        } catch (error) {
          run.stop();
          reportFault(error);
        }
      ended ||= !run.running;
    }
    if (ended) runs = runs.filter((run) => run.running);
    if (!runs.length) clock.remove(ticking);
  },
};

/** Moves numbers of an object to new values within some milliseconds of the clock. */
export function tween<T extends object>(target: T, to: Numbers<T>, milliseconds: number, options: TweenOptions = {}): Tween {
  if (options.replace) stopTweens(target);
  const ease = typeof options.ease === 'function' ? options.ease : easing(options.ease ?? 'linear');
  const run = new Run(target, to as Values, milliseconds, ease, options.delay ?? 0, options.done);
  if (!runs.length) clock.add(ticking);
  runs.push(run);
  return run;
}

/** Stops all tweens of an object; none of them completes. */
export function stopTweens(target: object): void {
  for (const run of runs) if (run.target === target) run.stop();
}

export function runningTweens(): number {
  let count = 0;
  for (const run of runs) if (run.running) count++;
  return count;
}
