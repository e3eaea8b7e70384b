import { tween } from '../../../../engine';
import { BigNumberUtil } from '../../../../framework/utils/BigNumberUtil';
import type { Text } from '../../../../uikit';

/** Milliseconds in which a number runs up, once its panel has come. */
const RUNNING = 350;
const COMING = 100;

interface Owner {
  readonly destroyed: boolean;
}

/** A number on its way to a new value, as long as its owner is there. */
class Running {
  private now = 0;

  constructor(
    private readonly owner: Owner,
    private readonly show: (now: number) => unknown,
  ) {}

  get destroyed(): boolean {
    return this.owner.destroyed;
  }

  get shown(): number {
    return this.now;
  }
  set shown(now: number) {
    this.now = now;
    this.show(Math.round(now));
  }
}

/** Has a number run from one value to another. */
export function countUp(owner: Owner, from: number, to: number, show: (now: number) => unknown): void {
  const running = new Running(owner, show);
  running.shown = from;
  tween(running, { shown: to }, RUNNING, { delay: COMING, ease: 'quadOut' });
}

/** Has a number run up to its new value, and shows beside it how much that is more. */
export function runUp(owner: Owner, text: Text, gain: Text, former: number, value: number): void {
  gain.text = `+${BigNumberUtil.shotNumber(value - former)}`;
  countUp(owner, former, value, (now) => (text.text = BigNumberUtil.shotNumber(now)));
}
