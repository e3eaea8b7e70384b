/** What is said of something that was timed. */
export interface Outcome {
  readonly name: string;
  readonly text: string;
  readonly isMissed: boolean;
}

interface Patience {
  /** How often both sides are timed, and how often at most until they have reached their aim. */
  readonly turns: number;
  readonly most: number;
}

/** The best times of both sides so far: whatever else the machine does only makes one slower. */
export class Best {
  private ours = Infinity;
  private raw = Infinity;
  private turns = 0;

  /** `aim` is the largest ratio that is good enough, if one is asked for. */
  constructor(private readonly aim?: number) {}

  add(ours: number, raw: number): void {
    this.ours = Math.min(this.ours, ours);
    this.raw = Math.min(this.raw, raw);
    this.turns++;
  }

  isOpen({ most, turns }: Patience): boolean {
    return this.turns < turns || (this.isMissed && this.turns < most);
  }

  get isMissed(): boolean {
    return this.aim !== undefined && this.ours / this.raw > this.aim;
  }

  get text(): string {
    const digits = this.raw < 10 ? 2 : 0;
    const times = `${this.ours.toFixed(digits)} to ${this.raw.toFixed(digits)} ms`;
    return this.aim === undefined ? times : `ratio ${(this.ours / this.raw).toFixed(2)}, aim ${this.aim} (${times})`;
  }
}
