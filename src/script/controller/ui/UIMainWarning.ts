import { AppGameUI } from '../../base/AppGameUI';

/** Glows at the edges while somebody attacks the player. */
export class UIMainWarning extends AppGameUI {
  static override readonly __cname: string = 'UIMainWarning';

  getComUrl() {
    return 'ui://main/特效_主UI_受击警告' as const;
  }

  init(): void {
    this.com.toFullCenterParent(this.container);
  }
}
