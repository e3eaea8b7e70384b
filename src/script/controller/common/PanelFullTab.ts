import { PanelFullBase } from './PanelFullBase';

/** A full screen with a row of pictured tabs, which its subclasses see to: "list" in the view's "通用_弹窗_分页". */
export abstract class PanelFullTab extends PanelFullBase {
  static override readonly __cname: string = 'PanelFullTab';

  getPoolUrl() {
    return 'ui://common/组件_通用_全屏主界面_活动' as const;
  }
}
