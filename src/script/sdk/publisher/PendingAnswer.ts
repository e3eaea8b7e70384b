import { within } from '../../../framework/utils/within';

/** What a callback will tell. All who wait for it at the same time hear the same. */
export class PendingAnswer<T> {
  private answer: Promise<T> | undefined;
  private resolve: ((answer: T) => void) | undefined;

  wait(): Promise<T> {
    return (this.answer ??= new Promise((resolve) => (this.resolve = resolve)));
  }

  /** The same for so many milliseconds, then something else. Whoever waits next still hears what comes late. */
  waitFor(patience: number, instead: T): Promise<T> {
    return within(patience, this.wait(), instead);
  }

  /** Answers whether anybody has waited. */
  give(answer: T): boolean {
    const { resolve } = this;
    this.answer = this.resolve = undefined;
    resolve?.(answer);
    return !!resolve;
  }
}
