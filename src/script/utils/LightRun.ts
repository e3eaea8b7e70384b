import { clock } from '../../engine';

/** Whole turns before the last one, which leads to the target. */
const TURNS = 3;
/** Milliseconds for which it runs evenly. */
const EVEN = 2000;
/** When it takes its last steps. */
const LAST = [2000, 2200, 2500, 2900] as const;
/** When it has rested for so long that what it stands on may be told. */
const END = 3100;

/** A light that runs around places, counted from 1, ever slower, until it rests on one of them. */
export class LightRun {
  /** The one that is lit. */
  private place = 0;
  private target = 0;
  private start = 0;
  /** Steps that it takes evenly. */
  private steps = 0;
  private begun = 0;
  private finish: (() => void) | undefined;

  constructor(
    private readonly places: number,
    private readonly turn: (place: number, isLit: boolean) => unknown,
  ) {}

  get isRunning(): boolean {
    return !!this.finish;
  }

  light(place: number): void {
    if (place === this.place) return;
    if (this.place) this.turn(this.place, false);
    this.place = place;
    this.turn(place, true);
  }

  /** Completes when it has ended, in whichever way. */
  async run(target: number, start = this.place || 1): Promise<void> {
    this.stop();
    const { places } = this;
    const distance = (target - start + places) % places || places;
    Object.assign(this, { target, start, begun: clock.now, steps: TURNS * places + distance + 1 - LAST.length });
    const ended = new Promise<void>((resolve) => (this.finish = resolve));
    clock.frameLoop(1, this, this.step);
    this.step();
    await ended;
  }

  /** Rests on its target at once: whoever doesn't wait for it still learns what it has come to. */
  stop(): void {
    const { finish } = this;
    if (!finish) return;
    this.finish = undefined;
    clock.clear(this, this.step);
    this.light(this.target);
    finish();
  }

  private step(): void {
    const time = clock.now - this.begun;
    if (time >= END) return this.stop();
    const taken =
      time < EVEN ? Math.floor((time * this.steps) / EVEN) : this.steps - 1 + LAST.filter((moment) => moment <= time).length;
    this.light(((this.start - 1 + taken) % this.places) + 1);
  }
}
