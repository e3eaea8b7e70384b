import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { withFullFrame } from './fullFrame';
import { withTabs } from './tabHost';

/** A full screen with tabs, each a page or a choice. */
export abstract class PanelFullTab2 extends withFullFrame(withTabs(AppGamePanelUsePool)) {
  static override readonly __cname: string = 'PanelFullTab2';

  /** False for panels that are opened on a tab of somebody's choice. */
  isAutoDefaultTab = true;

  getPoolUrl(): string {
    return 'ui://common/组件_通用_全屏主界面_分页';
  }

  init(_param?: unknown): void {
    this.initTab();
    if (this.isAutoDefaultTab) this.swithToDefaultTab();
  }
}
