/*
 * Binds a condition to its caller and arguments once, and evaluates it anew each time the waiting
 * coroutine asks.
 */
import { YieldInstruction } from './YieldInstruction';

/** Waits until a condition answers true. */
export class YieldUntil extends YieldInstruction {
  static override readonly __cname: string = 'YieldUntil';

  private constructor(private readonly condition: () => boolean) {
    super();
  }

  static getOrCreate<T extends object | null, A extends unknown[]>(
    caller: T,
    condition: (this: T, ...args: A) => boolean,
    ...args: A
  ): YieldUntil {
    // The arguments are fixed here; a changing state has to be read through `caller` or the
    // closure.
    return new YieldUntil(() => condition.apply(caller, args));
  }

  override isDone(): boolean {
    return this.condition();
  }
}
