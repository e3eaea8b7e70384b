import { AppGameUI } from '../../base/AppGameUI';

/** The ways into the game's parts, and what is on just now. */
export class UIMainRight extends AppGameUI {
  static override readonly __cname: string = 'UIMainRight';

  getComUrl() {
    return 'ui://main/组件_主UI_右UI' as const;
  }

  init(): void {
    this.com.toFullCenterParent(this.container);
  }
}
