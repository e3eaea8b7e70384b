/*
 * Keeps one count in step between two buttons, a slider and a text field. Each input works out a
 * count within its limits and hands it to setCount, which stores it, and update then writes it to
 * slider and field and tells the callback. To hear the first count, a host calls setCallback
 * before initData.
 */
import { Component } from '../../uikit';
import type { ShapeAt } from '../../uikit';
import type { Classes } from './ViewMgr';

declare module '../../uikit/views' {
  interface ViewClasses {
    'ui://common/组件_数量选择_滑动条': ViewSelectCountSlider;
  }
}

interface Callbacks {
  /** Told after each step, even if it has changed nothing. */
  changeCount?(count: number): unknown;
}

/** Has the player choose how many. */
export class ViewSelectCountSlider extends Component<ShapeAt<'ui://common/组件_数量选择_滑动条'>> {
  private least = 1;
  private most = 0;
  private count = 0;
  private callbacks: Callbacks = {};

  override setupAfterAdd(): void {
    this.tm('滑动条').on('change', this, this.slid);
    this.tm('文本_数量').on('input', this, this.typed);
    // Replaces what is no number by the count that still holds, and tells the callback once more.
    this.tm('文本_数量').on('blur', this, this.update);
  }

  /** To be called each time that it has come into a view. */
  initData(count: number, most: number, least = 1): void {
    // Never above the count to start with: initData(0, 0) gives a least of 0 and not 1.
    this.least = Math.min(least, count);
    this.most = most;
    this.tm('按钮_加').setClick(this, this.step, [1]);
    this.tm('按钮_减').setClick(this, this.step, [-1]);
    this.tm('滑动条').max = most;
    this.setCount(Math.min(most, count));
  }

  /**
   * Takes the count as it is; keeping to the limits is up to the caller.
   */
  setCount(count: number): void {
    this.count = count;
    this.update();
  }

  getSelectCount(): number {
    return this.count;
  }

  setCallback(callbacks: Callbacks): void {
    this.callbacks = callbacks;
  }

  /**
   * The host's callback goes with the view, so it has to be set again after each removal.
   */
  override releaseByRemove(): void {
    this.callbacks = {};
  }

  private step(by: number): void {
    this.setCount(by > 0 ? Math.min(this.count + by, this.most) : Math.max(this.count + by, this.least));
  }

  private slid(): void {
    const slider = this.tm('滑动条');
    // A slider at 0 means the least count.
    const count = slider.value || this.least;
    // With a count of 1, a knob pulled to 0 gives 1 again: it is only put back, and the callback
    // hears nothing.
    if (count === this.count) slider.value = count;
    else this.setCount(count);
  }

  private typed(): void {
    const count = Number.parseInt(this.tm('文本_数量').text, 10);
    // He may be about to write something else
    if (!Number.isNaN(count)) this.setCount(Math.min(Math.max(count, 1), this.most));
  }

  private update(): void {
    this.tm('滑动条').value = this.count;
    this.tm('文本_数量').text = this.count;
    this.callbacks.changeCount?.(this.count);
  }
}

export const classes: Classes = { 'ui://common/组件_数量选择_滑动条': ViewSelectCountSlider };
