import { AppGameUI } from '../../base/AppGameUI';

/** Offers at the left edge of the city. */
export class UIMainMainCityLeft extends AppGameUI {
  static override readonly __cname: string = 'UIMainMainCityLeft';

  getComUrl() {
    return 'ui://main/组件_主UI_主城左UI' as const;
  }

  init(): void {
    this.com.toFullCenterParent(this.container);
  }
}
