import type { Component } from '../../../uikit';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { setExplain } from '../../base/panelView';
import { turn } from './rows/children';
import { withTabs } from './tabHost';

/** A pop-up with tabs. */
export abstract class PanelTab extends withTabs(AppGamePanelUsePool) {
  static override readonly __cname: string = 'PanelTab';

  _title = '';
  /** Of the help that its question mark opens; without one there is no question mark. */
  _explainKey: string | undefined;

  getPoolUrl(): string {
    return 'ui://common/模板_通用_弹框_分页';
  }

  init(_param?: unknown): void {
    this.initView(this.com);
  }

  /** `frame` has the question mark. */
  protected initView(frame: Component): void {
    const { _explainKey: key } = this;
    this.setTitle(this._title);
    turn(frame, '问号', !!key);
    if (key) setExplain(frame, key);
    this.initTab();
    this.swithToDefaultTab();
  }
}
