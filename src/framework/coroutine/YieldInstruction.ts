import { BaseImpl } from '../base/BaseImpl';

/** What a routine can wait on by yielding it. Whoever waits on it destroys it in the end, so each serves one wait. */
export abstract class YieldInstruction extends BaseImpl {
  static override readonly __cname: string = 'YieldInstruction';

  /** Asked once for each step of the coroutine that waits. */
  abstract isDone(): boolean;

  current(): unknown {
    return undefined;
  }
}
