import { settled } from '../../framework/base/result';
import { GameActivity } from '../../framework/gsm/GameActivity';
import type { Component } from '../../uikit';
import { Game } from '../Game';
import { quietly } from '../net/quietly';

/** Seconds before the server is asked again. They double with each question, up to the longest pause. */
const FIRST_PAUSE = 2;
const LONGEST_PAUSE = 60;

type Owner = GameActivity | Component;

/** What ends at a time of the server. The owner is `this` for all of these. */
export interface Countdown<T> {
  /** That time in seconds, read anew every second since answers may change it. Without one the countdown is over. */
  until(this: T): number | undefined;
  /** Shows how many whole seconds are left: at once, and then every second down to 0. */
  tick?(this: T, seconds: number): unknown;
  /** Runs once when the time has come. */
  end?(this: T): unknown;
  /** Has the server tell what has become of it, and again after ever longer pauses while `until` stays the same. */
  ask?(this: T): unknown;
  /** Milliseconds of another clock than the server's. */
  clock?(): number | undefined;
}

/**
 * Counts down until its owner is gone: a panel, a tab, a part of the HUD, or a view such as the row of a list, whose `loop` it
 * takes. Each has one countdown. Whoever shows his data anew may start it anew: while the time stays the same, nothing ends
 * twice.
 */
export function countdown<T extends Owner>(owner: T, what: Countdown<T>): void {
  if (owner.destroyed) return;
  const view = viewOf(owner);
  const former = view.loopCaller;
  const counting = former instanceof Counting ? (former as Counting<T>) : new Counting<T>(owner, view);
  counting.start(what);
}

const viewOf = (owner: Owner): Component => (owner instanceof GameActivity ? owner.container : owner);

class Counting<T extends Owner> {
  private what!: Countdown<T>;
  private until: number | undefined;
  private shown: number | undefined;
  private hasEnded = false;
  private pause = FIRST_PAUSE;
  /** Seconds until the next question; infinite while one is under way. */
  private asksIn = 0;

  constructor(
    private readonly owner: T,
    private readonly view: Component,
  ) {}

  /** The timer of a view stands still when this is true. */
  get destroyed(): boolean {
    return this.owner.destroyed;
  }

  start(what: Countdown<T>): void {
    this.what = what;
    this.shown = undefined;
    this.run(true);
  }

  private run(starts = false): void {
    const { now, owner, view, what } = this;
    const until = what.until.call(owner);
    if (!until) {
      // What it has counted to is gone
      if (!starts && this.until) this.show(0);
      return view.stopLoop();
    }
    if (until !== this.until) Object.assign(this, { until, hasEnded: false, pause: FIRST_PAUSE, asksIn: 0 });
    const left = until - (now ?? until);
    // At the turn of each second, so that none is left out
    view.loop((left - Math.floor(left) || 1) * 1000, this, this.run, [], false);
    if (now === undefined) return;
    this.show(Math.max(0, Math.ceil(left)));
    // Whoever starts it isn't called back before he is done
    if (left <= 0 && !starts) this.finish();
  }

  private show(seconds: number): void {
    if (seconds === this.shown) return;
    this.shown = seconds;
    this.what.tick?.call(this.owner, seconds);
  }

  private finish(): void {
    const { owner, what } = this;
    if (!this.hasEnded) {
      this.hasEnded = true;
      quietly(() => what.end?.call(owner));
    }
    // That may have started it anew
    if (what !== this.what || !what.ask) return;
    if (this.asksIn > 0) this.asksIn--;
    else void this.ask();
  }

  private async ask(): Promise<void> {
    const { owner, until, what } = this;
    this.asksIn = Infinity;
    await settled(() => quietly(() => what.ask!.call(owner)));
    if (until !== this.until) return;
    this.asksIn = this.pause - 1;
    this.pause = Math.min(this.pause * 2, LONGEST_PAUSE);
  }

  /** Nothing while there is no server. */
  private get now(): number | undefined {
    const { clock = serverClock } = this.what;
    const milliseconds = clock();
    return milliseconds === undefined ? undefined : milliseconds / 1000;
  }
}

const serverClock = (): number | undefined => Game.ModelMgr.ModelTime.millisecondServerTime;
