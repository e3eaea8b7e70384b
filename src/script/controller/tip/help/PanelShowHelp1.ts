import { PanelShowHelp } from './PanelShowHelp';

/** The same for longer lines. */
export class PanelShowHelp1 extends PanelShowHelp {
  static override readonly __cname: string = 'PanelShowHelp1';

  override getPoolUrl() {
    return 'ui://common/组件_帮助弹窗1' as const;
  }
}
