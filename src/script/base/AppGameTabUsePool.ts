import { GameTabUsePool } from '../../framework/gsm/GameTabUsePool';
import type { Component } from '../../uikit';
import { autoFitLiuHai, checkLoadFixBg, setExplain } from './panelView';
import { withTabLife } from './tabLife';

/** Base of nearly all tabs: their views come from the pool and go back there. */
export abstract class AppGameTabUsePool extends withTabLife(GameTabUsePool) {
  static override readonly __cname: string = 'AppGameTabUsePool';

  /** Of the help that its question mark opens. */
  _explainKey: string | undefined;
  /** Which page of "标题位置" tells how high the title and the tabs above it are. */
  tabFixY: number | undefined;

  override async initWrap(param?: unknown): Promise<void> {
    await super.initWrap(param);
    const view: Component | undefined = this.com;
    if (!view) return;
    autoFitLiuHai(view);
    checkLoadFixBg(view);
    if (this._explainKey) setExplain(view, this._explainKey);
    const above = view.getChild('组件_通用_全面屏适配_分页标题顶') as Component | undefined;
    const heights = above?.tmc('标题位置');
    if (heights && this.tabFixY !== undefined) heights.selectedIndex = this.tabFixY;
  }
}
