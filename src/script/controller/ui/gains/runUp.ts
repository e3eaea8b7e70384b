import { tween } from '../../../../engine';
import { BigNumberUtil } from '../../../../framework/utils/BigNumberUtil';
import type { Text } from '../../../../uikit';

/** Milliseconds in which a number runs up, once its panel has come. */
const RUNNING = 350;
const COMING = 100;

/** A number on its way to a new value, as long as its owner is there. */
class Running {
  private now = 0;

  constructor(
    private readonly text: Text,
    private readonly owner: { readonly destroyed: boolean },
  ) {}

  get destroyed(): boolean {
    return this.owner.destroyed;
  }

  get shown(): number {
    return this.now;
  }
  set shown(now: number) {
    this.now = now;
    this.text.text = BigNumberUtil.shotNumber(Math.round(now));
  }
}

/** Has a number run up to its new value, and shows beside it how much that is more. */
export function runUp(owner: { readonly destroyed: boolean }, text: Text, gain: Text, former: number, value: number): void {
  gain.text = `+${BigNumberUtil.shotNumber(value - former)}`;
  const running = new Running(text, owner);
  running.shown = former;
  tween(running, { shown: value }, RUNNING, { delay: COMING, ease: 'quadOut' });
}
