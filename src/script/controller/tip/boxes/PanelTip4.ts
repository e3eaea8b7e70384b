import { FW } from '../../../../framework/FW';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { label } from './TipBox';

export interface FirmTip {
  readonly tip?: string;
  readonly title?: string;
  readonly btn1Text?: string;
  /** Only the button closes it. */
  readonly isNotCanClose?: boolean;
  /** Runs with the tap on the button, while the box is still closing. */
  callback?(): unknown;
  readonly callbackCaller?: object;
}

/** Tells the player what he mustn't miss: taps beside it don't close it. */
export class PanelTip4 extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelTip4';
  override isAddBackTouch = false;

  getPoolUrl() {
    return 'ui://common/组件_通用提示弹窗4_不可穿透' as const;
  }

  init(param: FirmTip): void {
    const { com } = this;
    const { tip = '', title, btn1Text, isNotCanClose = false } = param;
    // Such as over the news, which would hide why the game has stopped
    this.isSetTop = isNotCanClose;
    this.setTitle(title ?? FW.G_W('提示'));
    com.tm('组件_内容', 'tip').text = tip;
    com.tm('组件_通用_弹窗', '组件_通用_弹窗', '按钮_关闭').visible = !isNotCanClose;
    label(com.tm('按钮_确定', 'title'), btn1Text);
    com.tm('按钮_确定').setClick(this, this.clickOK, [param]);
  }

  private clickOK({ callback, callbackCaller }: FirmTip): void {
    if (this.destroying) return;
    void this.closePanel();
    callback?.call(callbackCaller);
  }
}
