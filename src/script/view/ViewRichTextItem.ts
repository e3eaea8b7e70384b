/*
 * Shows a long text in a pane that scrolls, and empties it when the view is removed.
 */
import { Component } from '../../uikit';
import type { ShapeAt } from '../../uikit';
import type { Classes } from './ViewMgr';

declare module '../../uikit/views' {
  interface ViewClasses {
    'ui://common/组件_富文本_自动宽_界面滚动': ViewRichTextItem;
  }
}

/** A long text with markup, to be scrolled. */
export class ViewRichTextItem extends Component<ShapeAt<'ui://common/组件_富文本_自动宽_界面滚动'>> {
  updateText(text: string): void {
    this.tm('title').text = text;
    // The pane may still stand where the former text was left, so a new one is shown from its
    // beginning.
    this.scrollPane!.scrollTop();
  }

  override releaseByRemove(): void {
    this.tm('title').text = '';
  }
}

export const classes: Classes = { 'ui://common/组件_富文本_自动宽_界面滚动': ViewRichTextItem };
