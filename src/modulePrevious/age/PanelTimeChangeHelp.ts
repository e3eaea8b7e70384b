import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { showEras } from './eras';

/** Explains what chapters lead to. */
export class PanelTimeChangeHelp extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelTimeChangeHelp';

  getPoolUrl() {
    return 'ui://taskSocialTime/组件_任务_篇章帮助' as const;
  }

  init(): void {
    showEras(this.com);
  }
}
