import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import { label, TipBox } from './TipBox';

/** What the two buttons of a question do once it has closed; `P` is given to the right one, `L` to the left one. */
export interface Answers<P = unknown, L = unknown> {
  readonly btn1Text?: string;
  readonly btn2Text?: string;
  rightCallback?(param: P): unknown;
  readonly rightCallbackCaller?: object;
  readonly rightcallbackLeftParam?: P;
  /** Needs its caller; else the left button only closes the question. */
  leftCallback?(param: L): unknown;
  readonly leftCallbackCaller?: object;
  readonly leftcallbackLeftParam?: L;
}

export interface TipQuestion<P = unknown, L = unknown> extends Answers<P, L> {
  readonly tip: string;
  readonly title?: string;
  /** Has the left button, too. */
  readonly isDouble?: boolean;
  /** The two buttons change places. */
  readonly isReverseBtn?: boolean;
  /** The question has markup. */
  readonly isRich?: boolean;
  /** The player may ask not to be asked again. `ShowTip` of the controller is false then, for the callbacks to remember. */
  readonly showCheckBox?: boolean;
  /** Adds a line below the question. */
  readonly showStatusLabel?: boolean;
  readonly statusLabelText?: string;
}

/** Tells the player something, or has him choose. */
export class PanelTip extends TipBox {
  static override readonly __cname: string = 'PanelTip';

  getPoolUrl() {
    return 'ui://common/组件_通用提示弹窗' as const;
  }

  override async initWrap(param: TipQuestion): Promise<void> {
    await Promise.all(['uncompressed', 'font_bmfont'].map((name) => FW.PackageMgr.addUIPackage(name)));
    await super.initWrap(param);
  }

  init(question: TipQuestion): void {
    const { com } = this;
    const { tip, title, isDouble, isReverseBtn, isRich, showCheckBox, showStatusLabel, statusLabelText = '' } = question;
    this.setTitle(title ?? FW.G_W('提示'));
    com.tmc('弹窗类型').selectedPage = isDouble ? (isReverseBtn ? '反双按钮' : '双按钮') : '单按钮';
    const content = com.tm('组件_内容');
    content.tmc('文本类型').selectedPage = isRich ? '富文本' : '文本';
    content.tm(isRich ? '文本_提示内容2' : '文本_提示内容').text = tip;
    com.tmc('状态描述').isOn = !!showStatusLabel;
    com.tm('文本_状态描述').text = statusLabelText;
    com.tmc('不再提示').isOn = !!showCheckBox;
    com.tmc('勾选').selectedPage = 'no';
    com.tm('按钮_勾选').setClick(this, this.tick);
    label(com.tm('按钮_取消', 'title'), question.btn1Text);
    label(com.tm('按钮_确定', 'title'), question.btn2Text);
    com.tm('按钮_取消').setClick(this, this.takeLeft, [question]);
    com.tm('按钮_确定').setClick(this, this.takeRight, [question]);
    if (showCheckBox) Game.CtrlMgr.CtrlTip.ShowTip = true;
  }

  private tick(): void {
    const ticked = this.com.tmc('勾选');
    ticked.isOn = !(ticked.selectedPage === 'yes');
  }

  private async takeLeft(question: TipQuestion): Promise<void> {
    const { leftCallback, leftCallbackCaller, leftcallbackLeftParam } = question;
    if (!leftCallback || !leftCallbackCaller) return this.closePanel();
    this.remember(question);
    await this.answer(leftCallback, leftCallbackCaller, leftcallbackLeftParam);
  }

  private async takeRight(question: TipQuestion): Promise<void> {
    this.remember(question);
    await this.answer(question.rightCallback, question.rightCallbackCaller, question.rightcallbackLeftParam);
  }

  /** Whoever closes the question without an answer is asked again. */
  private remember({ showCheckBox }: TipQuestion): void {
    if (showCheckBox && !this.destroying) Game.CtrlMgr.CtrlTip.ShowTip = this.com.tmc('勾选').selectedPage === 'no';
  }
}
