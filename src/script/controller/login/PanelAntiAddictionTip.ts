import { AppGamePanel } from '../../base/AppGamePanel';
import { Game } from '../../Game';

export interface AntiAddictionTip {
  tip: string;
  /** Whether the player may go on. */
  closeBtnVisible?: boolean;
  /** Runs when he does. */
  leftCallback?: () => unknown;
  leftCallbackCaller?: object;
  /** Runs before he leaves the app. */
  rightCallback?: () => unknown;
  rightCallbackCaller?: object;
}

/** Tells a minor why he may not play now, and lies over the game. */
export class PanelAntiAddictionTip extends AppGamePanel {
  static override readonly __cname: string = 'PanelAntiAddictionTip';
  private param!: AntiAddictionTip;

  getComUrl() {
    return 'ui://serverList/组件_防沉迷_提示' as const;
  }

  init(param: AntiAddictionTip): void {
    const { com } = this;
    this.param = param;
    this.isAddBackTouch = false;
    com.tm('组件_通用_弹窗', '组件_通用_弹窗', '按钮_关闭').visible = false;
    this.updateTip(param.tip);
    com.tm('按钮_关闭界面').visible = !!param.closeBtnVisible;
    com.tm('按钮_关闭界面').setClick(this, this.onClose);
    com.tm('按钮_确定').visible = Game.AppSdk.isCanExitApp();
    com.tm('按钮_确定').setClick(this, this.onExit);
  }

  updateTip(tip: string): void {
    if (tip) this.com.tm('tip').text = tip;
  }

  private async onClose(): Promise<void> {
    const { leftCallback, leftCallbackCaller } = this.param;
    await this.closePanel();
    leftCallback?.call(leftCallbackCaller);
  }

  private onExit(): void {
    const { rightCallback, rightCallbackCaller } = this.param;
    rightCallback?.call(rightCallbackCaller);
    Game.AppSdk.exitApp();
  }
}
