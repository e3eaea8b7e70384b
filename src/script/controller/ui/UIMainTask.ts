/*
 * Creates the HUD's task component and fits it into the container of its base class.
 */
import { AppGameUI } from '../../base/AppGameUI';

/** What to do next. */
export class UIMainTask extends AppGameUI {
  static override readonly __cname: string = 'UIMainTask';

  getComUrl() {
    return 'ui://main/组件_下UI_任务' as const;
  }

  init(): void {
    this.com.toFullCenterParent(this.container);
  }
}
