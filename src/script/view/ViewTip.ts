/*
 * Shows a bubble of words from the moment a press begins until it ends. The words are looked up
 * once, when the view is added, and the press only switches the controller that shows them.
 */
import { FW } from '../../framework/FW';
import { Component } from '../../uikit';
import type { ShapeAt } from '../../uikit';
import type { Classes } from './ViewMgr';

declare module '../../uikit/views' {
  interface ViewClasses {
    'ui://common/组件_通用_点击_气泡tip': ViewTip;
  }
}

/** Explains something while a finger holds it. Views name the words in its custom data. */
export class ViewTip extends Component<ShapeAt<'ui://common/组件_通用_点击_气泡tip'>> {
  override initByAddChild(): void {
    this.tm('title').text = FW.G_W(this.data ?? '');
    // Starts closed, even if the view was removed while it was held.
    this.hide();
    this.setOn('press', this, this.reveal);
    this.setOn('release', this, this.hide);
    // A finger that slides off closes the bubble as well.
    this.setOn('out', this, this.hide);
  }

  private reveal(): void {
    this.tmc('显示').selectedPage = 'yes';
  }

  private hide(): void {
    this.tmc('显示').selectedPage = 'no';
  }
}

export const classes: Classes = { 'ui://common/组件_通用_点击_气泡tip': ViewTip };
