import { AppGameUI } from '../../base/AppGameUI';

/** The last words of the world chat. */
export class UIMainChat extends AppGameUI {
  static override readonly __cname: string = 'UIMainChat';

  getComUrl() {
    return 'ui://main/组件_下UI_聊天' as const;
  }

  init(): void {
    this.com.toFullCenterParent(this.container);
  }
}
