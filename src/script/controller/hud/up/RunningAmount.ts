/*
 * Writes an amount into a text and lets later changes count up or down to the new value in half a
 * second. The first amount appears at once, the same one again does nothing, and each run ends by
 * writing the exact amount.
 */
import { stopTweens, tween } from '../../../../engine';
import type { Amount } from '../../../../framework/utils/BigNumberUtil';

/** Milliseconds. */
const RUN = 500;

interface Written {
  text: string;
  readonly destroyed: boolean;
}

/** An amount that runs to what it becomes. */
export class RunningAmount {
  private current = 0;
  private amount: Amount;

  constructor(
    private readonly view: Written,
    private readonly words: (amount: Amount) => string,
  ) {}

  show(amount: Amount): void {
    if (amount === this.amount) return;
    const isFirst = this.amount === undefined;
    this.amount = amount;
    // Otherwise two runs would write the text in turn. The new one starts from the figure reached
    // so far.
    stopTweens(this);
    if (isFirst) this.arrive();
    else tween<RunningAmount>(this, { running: Number(amount) }, RUN, { ease: 'quadOut', done: () => this.arrive() });
  }

  get destroyed(): boolean {
    return this.view.destroyed;
  }

  get running(): number {
    return this.current;
  }
  set running(running: number) {
    this.current = running;
    this.view.text = this.words(Math.round(running));
  }

  /** Amounts may have more digits than a number holds. */
  private arrive(): void {
    this.current = Number(this.amount);
    this.view.text = this.words(this.amount);
  }
}
