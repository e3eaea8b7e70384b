import { clock, stopTweens, tween } from '../../engine';
import { Component } from '../../uikit';
import type { ShapeAt } from '../../uikit';
import type { Classes } from './ViewMgr';

declare module '../../uikit/views' {
  interface ViewClasses {
    'ui://common/组件_通用_文本_自动滚动': ViewTextAutoScroll;
  }
}

/** Milliseconds that the words rest at both ends, and that they take for a pixel. */
const REST = 1000;
const PACE = 10;

/** A line of text that moves to and fro where it is longer than its place. */
export class ViewTextAutoScroll extends Component<ShapeAt<'ui://common/组件_通用_文本_自动滚动'>> {
  updateText(text: string): void {
    this.releaseByRemove();
    this.tm('title').text = text;
    this.startScroll();
  }

  override initByAddChild(): void {
    this.startScroll();
  }

  override releaseByRemove(): void {
    clock.clear(this, this.startScroll);
    stopTweens(this.tm('title'));
    this.tm('title').shiftX = 0;
  }

  private startScroll(): void {
    const title = this.tm('title');
    const beyond = title.textWidth - this.width;
    title.shiftX = 0;
    this.cutAtEdges(beyond > 0);
    if (beyond > 0)
      tween(title, { shiftX: -beyond }, beyond * PACE, {
        delay: REST,
        replace: true,
        done: () => clock.once(REST, this, this.startScroll),
      });
  }
}

export const classes: Classes = { 'ui://common/组件_通用_文本_自动滚动': ViewTextAutoScroll };
