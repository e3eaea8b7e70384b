import { AppGameUI } from '../../base/AppGameUI';

/** Points at the player's city while it lies beyond the screen. */
export class UIMainWorldDistance extends AppGameUI {
  static override readonly __cname: string = 'UIMainWorldDistance';

  getComUrl() {
    return 'ui://main/组件_主UI_主城距离UI' as const;
  }

  init(): void {
    this.com.toFullCenterParent(this.container);
  }
}
