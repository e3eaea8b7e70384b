import { AppGameUI } from '../../base/AppGameUI';

/** What the player has, at the upper edge of the screen. */
export class UIMainUp extends AppGameUI {
  static override readonly __cname: string = 'UIMainUp';

  getComUrl() {
    return 'ui://main/组件_主UI_上UI' as const;
  }

  init(): void {
    this.com.toFullCenterParent(this.container);
  }
}
