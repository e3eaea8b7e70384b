import { FW } from '../../../framework/FW';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { label } from './boxes/TipBox';

export interface BeforeLoginTip {
  /** Whether a tap beside the box closes it. */
  backTouch?: boolean;
  /** Words on its button. */
  btnText?: string;
  /** Runs with each tap on the button, and the box stays open. Without one the button closes it. */
  callback?: () => unknown;
  /** Which of its own messages it shows. */
  showStatusLabel?: '更新提示' | 'IP地址已被封' | '账号已被封' | '切换包';
  /** End of a ban, for messages that say "{time}". */
  time?: string;
  /** The message has markup. */
  isRich?: boolean;
  /** Takes the place of the box's own message. */
  tip?: string;
}

/** Tells what keeps a player from entering. Others' packages may not be loaded yet when it opens. */
export class PanelBeforeLoginTip extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelBeforeLoginTip';
  private param: BeforeLoginTip | undefined;

  getPoolUrl() {
    return 'ui://common/组件_登陆前提示弹窗' as const;
  }

  override async initWrap(param: BeforeLoginTip): Promise<void> {
    await Promise.all(['uncompressed', 'font_bmfont'].map((name) => FW.PackageMgr.addUIPackage(name)));
    await super.initWrap(param);
  }

  init(param: BeforeLoginTip): void {
    const { com } = this;
    const { backTouch, btnText, callback, showStatusLabel = '更新提示' } = param;
    this.param = param;
    if (backTouch !== undefined) this.isAddBackTouch = backTouch;
    com.tm('组件_通用_弹窗', '组件_通用_弹窗', '按钮_关闭').visible = false;
    com.tm('组件_内容').tmc('提示内容').selectedPage = showStatusLabel;
    this.showWords(param);
    const button = com.tm('按钮_确定');
    button.setClick(this, callback ? this.clickOK : this.onSure);
    label(button.tm('title'), btnText);
  }

  override release(): void {
    this.param = undefined;
  }

  onSure(): Promise<void> {
    return this.closePanel();
  }

  clickOK(): void {
    this.param?.callback?.();
  }

  private showWords({ isRich, time = '', tip }: BeforeLoginTip): void {
    const content = this.com.tm('组件_内容');
    content.tmc('文本类型').selectedPage = isRich ? '富文本' : '文本';
    const words = content.tm(isRich ? '文本_提示内容2' : '文本_提示内容');
    words.fill({ time });
    if (tip) words.text = tip.replaceAll('{time}', time);
  }
}
