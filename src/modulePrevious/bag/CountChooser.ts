import type { ViewSelectCountSlider } from '../../script/view/ViewSelectCountSlider';
import { isChoice } from './offers';
import type { Count } from './offers';

/** Has the player choose how many, where there is a choice; some things go only by threes and the like. */
export class CountChooser {
  private given: Count | undefined;
  private last = 0;

  constructor(private readonly view: ViewSelectCountSlider) {}

  /** True if there is something to choose. */
  show(given: Count | undefined): boolean {
    const { view } = this;
    this.given = given;
    this.last = Math.min(given?.start ?? 1, given?.most ?? 1);
    if (!given || !isChoice(given)) return false;
    view.setCallback({ changeCount: (count) => this.step(count) });
    view.initData(given.start, given.most);
    return true;
  }

  get count(): number {
    return this.last;
  }

  private step(count: number): void {
    const { most = count, step = 1 } = this.given ?? {};
    if (count === this.last) return;
    const steps = count > this.last ? Math.ceil(count / step) : Math.floor(count / step);
    this.last = Math.min(Math.max(steps, 1) * step, most);
    if (this.last !== count) this.view.setCount(this.last);
  }
}
