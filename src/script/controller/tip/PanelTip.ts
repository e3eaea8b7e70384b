import { FW } from '../../../framework/FW';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';

export interface TipQuestion<P = unknown> {
  readonly tip: string;
  /** Has a second button, which only closes the box. */
  readonly isDouble?: boolean;
  /** The two buttons change places. */
  readonly isReverseBtn?: boolean;
  /** Runs once the box has closed by its OK button. */
  rightCallback?(param: P): unknown;
  readonly rightCallbackCaller?: object;
  readonly rightcallbackLeftParam?: P;
}

/** Tells the player something, or has him confirm it. */
export class PanelTip extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelTip';
  override isIgnoreCloseToBecomeTopOther = true;

  getPoolUrl() {
    return 'ui://common/组件_通用提示弹窗' as const;
  }

  override async initWrap(param: TipQuestion): Promise<void> {
    await Promise.all(['uncompressed', 'font_bmfont'].map((name) => FW.PackageMgr.addUIPackage(name)));
    await super.initWrap(param);
  }

  init(question: TipQuestion): void {
    const { com } = this;
    const { tip, isDouble, isReverseBtn } = question;
    com.tmc('弹窗类型').selectedPage = isDouble ? (isReverseBtn ? '反双按钮' : '双按钮') : '单按钮';
    com.tm('文本_提示内容').text = tip;
    com.tm('按钮_取消').setClick(this, this.closePanel);
    com.tm('按钮_确定').setClick(this, this.confirm, [question]);
  }

  private async confirm({ rightCallback, rightCallbackCaller, rightcallbackLeftParam }: TipQuestion): Promise<void> {
    // The box may stay on the screen for a while after it was answered
    if (this.destroying) return;
    await this.closePanel();
    await rightCallback?.call(rightCallbackCaller, rightcallbackLeftParam);
  }
}
