import { clock, easing, guarded } from '../../engine';
import type { Component } from '../Component';
import type { MoveData } from '../format';
import type { UIObject } from '../UIObject';
import { Track } from './tracks';
import type { Step } from './tracks';

/** A play that is under way. */
interface Run {
  readonly done: (() => void) | undefined;
  readonly from: number;
  readonly to: number;
  /** Runs left with the present one, endless if below 0. */
  times: number;
  /** When the present one began, by the clock. */
  begun: number;
  /** The moment that comes next. */
  next: number;
}

/** Something that happens at once: a mark is told, or another transition begins. */
interface Moment {
  readonly at: number;
  readonly mark?: string;
  readonly play?: Transition;
  readonly times: number;
}

/** What moves from one number to another, and the properties that it changes. */
const WAYS = {
  x: ['shiftX'],
  y: ['shiftY'],
  scale: ['scaleX', 'scaleY'],
  scaleX: ['scaleX'],
  scaleY: ['scaleY'],
  rotation: ['rotation'],
  alpha: ['alpha'],
} as const;

/**
 * Moves children of its component over time. Where a child lies, how it is turned and scaled is not replaced but added
 * to, so that layouts and code may go on changing it.
 */
export class Transition {
  calm = false;
  private readonly tracks: Track[] = [];
  private readonly moments: Moment[] = [];
  private planned = false;
  private endless = false;
  private end = 0;
  private marks: Map<string, () => void> | undefined;
  private run: Run | undefined;
  /** Nothing happens that anybody sees before that time of the clock. */
  private stillUntil = 0;

  constructor(
    readonly owner: Component,
    readonly name: string,
    readonly moves: readonly MoveData[],
  ) {}

  /** Milliseconds until the last step has ended; of an endless one the first time counts. */
  get length(): number {
    this.plan();
    return this.end;
  }

  get playing(): boolean {
    return !!this.run;
  }

  /**
   * Plays from the start, or only what lies between two times. `times` -1 plays for ever. All times are milliseconds.
   * What moves stands at its first step's start at once, also during the delay.
   */
  play(done?: () => void, times = 1, delay = 0, from = 0, to = Infinity): void {
    this.stop();
    this.plan();
    // Endless steps go on by themselves: begun anew, what sways would jump back
    const lasts = this.endless && (times === 1 || times < 0) ? to : Math.min(to, this.end);
    this.run = { done, from, to: lasts, times, begun: clock.now + delay, next: 0 };
    this.begin(this.run);
    this.stillUntil = 0;
    clock.add(this);
  }

  /** Leaves everything as it stands; the completion doesn't run. */
  stop(): void {
    if (!this.run) return;
    this.run = undefined;
    clock.remove(this);
    for (const moment of this.moments) moment.play?.stop();
  }

  /** An endless play waits, or is where it would be by now. */
  rest(rests: boolean): void {
    const { run } = this;
    if (!run || run.times >= 0) return;
    if (rests) {
      clock.remove(this);
      return;
    }
    const length = run.to - run.from;
    if (length > 0 && length < Infinity && clock.now > run.begun)
      run.begun += Math.floor((clock.now - run.begun) / length) * length;
    this.stillUntil = 0;
    clock.add(this);
  }

  /** Its component has left in the middle of a play: whoever shows it again finds it as it was before. */
  left(): void {
    if (this.run) this.putBack();
  }

  /** Runs a handler whenever a play passes a mark. */
  onMark(mark: string, handler: () => void): void {
    (this.marks ??= new Map()).set(mark, handler);
  }

  tick(): void {
    if (clock.now < this.stillUntil) return;
    const run = this.run!;
    if (this.owner.destroyed) return this.stop();
    while (run.begun <= clock.now) {
      const time = Math.min(run.from + clock.now - run.begun, run.to);
      this.pass(run, time);
      // A mark may have stopped it or played it anew
      if (this.run !== run) return;
      if (time < run.to || run.times === 1) {
        for (const track of this.tracks) track.show(time);
        if (time === run.to) this.finish(run);
        else this.stillUntil = run.begun - run.from + this.nextChange(run);
        return;
      }
      run.times--;
      // Without any length it runs once a frame
      run.begun = run.to > run.from ? run.begun + run.to - run.from : clock.now + 1;
      this.begin(run);
    }
  }

  private begin(run: Run): void {
    run.next = 0;
    while (run.next < this.moments.length && this.moments[run.next]!.at < run.from) run.next++;
    this.prepare(run.from);
  }

  /** Shows how everything stands at a time of a new run, in the transitions still to come too. */
  private prepare(time: number): void {
    this.plan();
    for (const track of this.tracks) track.begin(time);
    for (const { at, play } of this.moments) if (at >= time) play?.prepare(0);
  }

  private pass(run: Run, time: number): void {
    while (this.run === run && run.next < this.moments.length && this.moments[run.next]!.at <= time) {
      const { at, mark, play, times } = this.moments[run.next++]!;
      play?.play(undefined, times, at - time);
      const handler = mark === undefined ? undefined : this.marks?.get(mark);
      if (handler) guarded(handler, null);
    }
  }

  /** The time of a play at which there may be something new to see. */
  private nextChange({ next, to }: Run): number {
    let time = Math.min(to, this.moments[next]?.at ?? Infinity);
    for (const track of this.tracks) time = Math.min(time, track.stillUntil);
    return time;
  }

  private putBack(): void {
    this.stop();
    for (const track of this.tracks) track.restore();
    for (const { play } of this.moments) play?.putBack();
  }

  private finish({ done }: Run): void {
    this.run = undefined;
    clock.remove(this);
    done?.();
  }

  /** Sorts the moves, once and not before they are needed: most views are made without being played. */
  private plan(): void {
    if (this.planned) return;
    this.planned = true;
    for (const move of this.moves) {
      const target = move.of === undefined ? this.owner : this.owner.piece(move.of);
      if (target) this.add(target, move);
    }
    this.moments.sort((a, b) => a.at - b.at);
    for (const track of this.tracks) track.steps.sort((a, b) => a.at - b.at);
  }

  private add(target: UIObject, move: MoveData): void {
    const { at = 0, times = 1, mark } = move;
    const com = target as Component;
    const play = move.play === undefined ? undefined : com.getTransition?.(move.play);
    if (play || mark !== undefined) this.moments.push({ at, mark, play, times });
    if (times < 0) this.endless = true;
    this.end = Math.max(this.end, at + (play?.length ?? move.ms ?? 0) * Math.max(times, 1));

    const step = { at, times, milliseconds: move.ms ?? 0, ease: easing(move.ease ?? 'quadOut'), yoyo: move.yoyo ?? false };
    for (const way of Object.keys(WAYS) as (keyof typeof WAYS)[]) {
      const ends = move[way];
      if (ends) for (const property of WAYS[way]) this.step(target, property, { ...step, from: ends[0], to: ends[1] });
    }
    if (move.visible !== undefined) this.step(target, 'visible', { ...step, to: move.visible });
    const controller = move.page && com.getController?.(move.page[0]);
    if (controller) this.step(controller, 'selectedPage', { ...step, to: move.page![1] });
  }

  private step(target: object, property: string, step: Step): void {
    let track = this.tracks.find((each) => each.target === target && each.property === property);
    if (!track) this.tracks.push((track = new Track(target, property)));
    track.steps.push(step);
  }
}
