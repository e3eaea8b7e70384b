import { YieldInstruction } from './YieldInstruction';

export type Routine = Generator<unknown, unknown, unknown>;

/**
 * Drives a generator by one step for each `update` of its owner. A routine that yields a wait instruction goes on when that is
 * done; another coroutine is one too, and runs nested in this one. Any other value is handed back at the next step.
 */
export class Coroutine extends YieldInstruction {
  static override readonly __cname: string = 'Coroutine';

  private started = false;
  private last: IteratorResult<unknown, unknown> | undefined;

  private constructor(
    private readonly routine: Routine,
    private readonly onDestroy: () => void,
  ) {
    super();
  }

  /** The callback runs once, when the routine has ended or the coroutine is destroyed before. */
  static getOrCreate<T extends object | null>(routine: Routine, caller: T, onDestroy?: (this: T) => void): Coroutine {
    return new Coroutine(routine, () => onDestroy?.call(caller));
  }

  /** Runs to the first yield. Answers itself, so that a routine can yield what it starts. */
  start(): this {
    this.assert(!this.started, 'coroutine is started already');
    this.started = true;
    this.step();
    return this;
  }

  update(): void {
    try {
      this.isDone();
    } finally {
      if (this.last?.done) this.destroy();
    }
  }

  /** Takes a step unless the routine has ended. */
  override isDone(): boolean {
    if (this.destroyed || this.last?.done) return true;
    const value = this.last?.value;
    if (!(value instanceof YieldInstruction)) {
      this.step(value);
    } else if (value.isDone()) {
      value.destroy();
      this.step();
    }
    return false;
  }

  /** What the routine has yielded last. */
  override current(): unknown {
    return this.last?.value;
  }

  /** Takes along what the routine waits on, and so the whole chain of nested ones. */
  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    this.dropWait();
    this.onDestroy();
  }

  private step(value?: unknown): void {
    // A routine that throws has ended
    this.last = { done: true, value: undefined };
    this.last = this.routine.next(value);
    // It may have destroyed this coroutine while it ran
    if (this.destroyed) this.dropWait();
  }

  private dropWait(): void {
    const wait = this.last?.value;
    if (wait instanceof YieldInstruction && !wait.destroyed) wait.destroy();
  }
}
