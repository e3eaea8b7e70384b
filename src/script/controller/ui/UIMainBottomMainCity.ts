import { AppGameUI } from '../../base/AppGameUI';

/** Leads from the city to its buildings and into the world. */
export class UIMainBottomMainCity extends AppGameUI {
  static override readonly __cname: string = 'UIMainBottomMainCity';

  getComUrl() {
    return 'ui://main/组件_下UI_主城' as const;
  }

  init(): void {
    this.com.toFullCenterParent(this.container);
  }
}
