import { AppGameUI } from '../../base/AppGameUI';

/** Leads over the world map and back to the city. */
export class UIMainBottomWorld extends AppGameUI {
  static override readonly __cname: string = 'UIMainBottomWorld';

  getComUrl() {
    return 'ui://main/组件_下UI_世界' as const;
  }

  init(): void {
    this.com.toFullCenterParent(this.container);
  }
}
