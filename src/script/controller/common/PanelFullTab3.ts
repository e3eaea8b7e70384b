import { PanelFullTab2 } from './PanelFullTab2';

/** The same without buttons, for screens that only code turns over. */
export abstract class PanelFullTab3 extends PanelFullTab2 {
  static override readonly __cname: string = 'PanelFullTab3';

  override getPoolUrl(): string {
    return 'ui://common/组件_通用_全屏主界面_分页不显示';
  }
}
