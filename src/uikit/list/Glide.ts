/** Where the finger pulls past an end, the content follows ever less. */
const GIVE = 0.55;
/** Strength with which what went past an end comes back: settles within half a second. Per millisecond. */
const SPRING = 0.015;
/** A scroll that code asks for has done two thirds of its way after this time. Milliseconds. */
const PACE = 90;
/** Speeds and distances below these are none. Pixels a millisecond, pixels. */
const SLOW = 0.02;
const CLOSE = 0.5;

const FRAME = 1000 / 60;

type Motion =
  | { kind: 'rest' }
  /** `pull` is where the finger wants it, also past the ends; `last` that of the frame before. */
  | { kind: 'held'; from: number; pull: number; last: number }
  /** Comes nearer by the same share in the same time; `pace` is the time for two thirds of the way. */
  | { kind: 'heading'; pace: number; target: number; aim?: () => number }
  | { kind: 'returning' };

const REST: Motion = { kind: 'rest' };

/** One direction of what scrolls: where it stands and how it moves. Pixels and milliseconds. */
export class Glide {
  position = 0;
  /** The ends between which it can rest. */
  min = 0;
  max = 0;
  /** Size of the view, which limits how far an end can be pulled in. */
  view = 1;
  bounce = true;
  /** Share of the speed that is left after a sixtieth of a second. */
  deceleration = 0.967;

  private motion: Motion = REST;
  private speed = 0;

  get resting(): boolean {
    return this.motion.kind === 'rest';
  }

  /** Moving by itself, fast enough to be seen. */
  get running(): boolean {
    return this.motion.kind === 'heading' && Math.abs(this.goal - this.position) > 4 * CLOSE;
  }

  /** Where it will come to rest. */
  get goal(): number {
    return this.motion.kind === 'heading' ? this.within(this.motion.target) : this.within(this.position);
  }

  /** How far the finger has pulled past the start (below 0) or the end. */
  get pulled(): number {
    return this.motion.kind === 'held' ? this.motion.pull - this.within(this.motion.pull) : 0;
  }

  within(position: number): number {
    return Math.max(this.min, Math.min(this.max, position));
  }

  /** At once. */
  jump(position: number): void {
    this.position = this.within(position);
    this.speed = 0;
    this.motion = REST;
  }

  /** Moves to a place; a function tells it anew in each frame, where it becomes known only on the way. */
  head(aim: number | (() => number)): void {
    const moves = typeof aim === 'function';
    this.motion = { kind: 'heading', pace: PACE, target: this.within(moves ? aim() : aim), aim: moves ? aim : undefined };
  }

  /** The finger has it. */
  hold(): void {
    const pull = this.unstretch(this.position);
    this.speed = 0;
    this.motion = { kind: 'held', from: this.position, pull, last: pull };
  }

  /** The finger has moved the content by this much. */
  pull(by: number): void {
    if (this.motion.kind !== 'held') return;
    this.motion.pull += by;
    this.position = this.stretch(this.motion.pull);
  }

  /** The finger has gone. `stop` says where to rest instead of the place that it would reach from where it was held. */
  release(stop?: (reached: number, from: number) => number): void {
    if (this.motion.kind !== 'held') return;
    const { from } = this.motion;
    const coasting = -FRAME / Math.log(Math.min(0.999, Math.max(0.001, this.deceleration)));
    const reached = this.position + this.speed * coasting;
    if (this.position !== this.within(this.position) && reached !== this.within(reached)) {
      this.speed = 0;
      this.motion = { kind: 'returning' };
    } else if (!stop) this.motion = { kind: 'heading', pace: coasting, target: reached };
    else {
      const target = this.within(stop(reached, from));
      const pace = this.speed ? (target - this.position) / this.speed : PACE;
      this.motion = { kind: 'heading', pace: Math.min(coasting, Math.max(PACE, pace)), target };
    }
  }

  /** Everything on show moves with the content, without being seen to move. */
  shift(by: number): void {
    this.position += by;
    if (this.motion.kind === 'heading') {
      // The start stays the start
      if (this.motion.target > this.min) this.motion.target += by;
    } else if (this.motion.kind === 'held') {
      this.motion.from += by;
      this.motion.pull += by;
      this.motion.last += by;
    }
  }

  /** The ends have changed. What lies past them now returns, at once or gliding; a pull past an end goes on from the new one. */
  setEnds(min: number, max: number, gliding = false): void {
    const { motion } = this;
    const former = this.within(motion.kind === 'held' ? motion.pull : this.position);
    this.min = min;
    this.max = Math.max(min, max);
    const past = this.within(former) - former;
    if (gliding) {
      if (this.resting && this.position !== this.within(this.position)) this.motion = { kind: 'returning' };
    } else if (this.resting) this.position = this.within(this.position);
    else if (motion.kind !== 'held') this.position += past;
    else if (past) {
      motion.from = this.within(motion.from);
      motion.pull += past;
      motion.last += past;
      this.position = this.stretch(motion.pull);
    }
  }

  tick(milliseconds: number): void {
    if (milliseconds <= 0) return;
    const motion = this.motion;
    switch (motion.kind) {
      case 'held':
        this.speed += ((motion.pull - motion.last) / milliseconds - this.speed) * 0.7;
        motion.last = motion.pull;
        break;
      case 'heading':
        this.approach(motion, milliseconds);
        break;
      case 'returning':
        this.spring(milliseconds);
        break;
      case 'rest':
        break;
    }
  }

  private approach(motion: Motion & { kind: 'heading' }, milliseconds: number): void {
    if (motion.aim) motion.target = this.within(motion.aim());
    const former = this.position;
    this.position = motion.target + (former - motion.target) * Math.exp(-milliseconds / motion.pace);
    this.speed = (this.position - former) / milliseconds;
    const end = this.within(this.position);
    if (this.position !== end && Math.sign(this.speed) === Math.sign(this.position - end)) {
      if (this.bounce) this.motion = { kind: 'returning' };
      else this.jump(end);
    } else if (Math.abs(motion.target - this.position) < CLOSE) this.reach(motion, former);
  }

  /** An aim may lie further off once what is there has come into view: it has to be the same for a frame. */
  private reach({ aim, target }: Motion & { kind: 'heading' }, former: number): void {
    if (aim && former !== target) this.position = target;
    else this.jump(target);
  }

  private spring(milliseconds: number): void {
    const end = this.within(this.position);
    const past = this.position - end;
    const push = this.speed + SPRING * past;
    const fade = Math.exp(-SPRING * milliseconds);
    this.position = end + (past + push * milliseconds) * fade;
    this.speed = (this.speed - SPRING * push * milliseconds) * fade;
    if (Math.abs(this.position - end) < CLOSE && Math.abs(this.speed) < SLOW) this.jump(end);
  }

  private stretch(pull: number): number {
    const end = this.within(pull);
    const past = Math.abs(pull - end);
    if (!past || !this.bounce) return end;
    return end + Math.sign(pull - end) * this.view * (1 - 1 / ((past * GIVE) / this.view + 1));
  }

  private unstretch(position: number): number {
    const end = this.within(position);
    const past = Math.min(Math.abs(position - end), this.view * 0.9);
    return end + (Math.sign(position - end) * (past / (1 - past / this.view))) / GIVE;
  }
}
