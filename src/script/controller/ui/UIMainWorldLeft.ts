import { AppGameUI } from '../../base/AppGameUI';

/** Map, marches and facilities of the player, at the left edge of the world. */
export class UIMainWorldLeft extends AppGameUI {
  static override readonly __cname: string = 'UIMainWorldLeft';

  getComUrl() {
    return 'ui://worldMinMap/组件_主UI_世界左UI' as const;
  }

  init(): void {
    this.com.toFullCenterParent(this.container);
  }
}
