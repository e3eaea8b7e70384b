/*
 * Fills a box with two marked-up texts and one or two buttons, and passes the tapped button's
 * callback to the base class. Font sizes given by a question are laid over those of the view,
 * which are saved in `init` and put back in `release`.
 */
import type { Answers } from './PanelTip';
import { label, TipBox } from './TipBox';

export interface RichQuestion<P = unknown, L = unknown> extends Answers<P, L> {
  /** Both have markup. */
  readonly tip1: string;
  readonly tip2: string;
  /**
   * Left out, the text keeps the size it has in the view.
   */
  readonly tip1FontSize?: number;
  readonly tip2FontSize?: number;
  readonly isDouble?: boolean;
}

/** Asks in two texts, each in a size of its own. */
export class PanelTip2Rich extends TipBox {
  static override readonly __cname: string = 'PanelTip2Rich';

  /** Of the design; others get the view after this box. */
  private sizes: readonly number[] = [];

  getPoolUrl() {
    return 'ui://common/组件_通用提示弹窗_2富文本' as const;
  }

  init(question: RichQuestion): void {
    const { com, texts } = this;
    const { tip1, tip2, tip1FontSize, tip2FontSize, isDouble } = question;
    // Has to be read before resizing, or `release` would restore the question's sizes instead of
    // the design's.
    this.sizes = texts.map(({ fontSize }) => fontSize);
    this.resize([tip1FontSize, tip2FontSize]);
    texts[0].text = tip1;
    texts[1].text = tip2;
    com.tmc('双按钮').isOn = !!isDouble;
    label(com.tm('按钮_取消', 'title'), question.btn1Text);
    label(com.tm('按钮_确定', 'title'), question.btn2Text);
    com.tm('按钮_取消').setClick(this, this.takeLeft, [question]);
    com.tm('按钮_确定').setClick(this, this.takeRight, [question]);
  }

  override release(): void {
    this.resize(this.sizes);
  }

  private get texts() {
    return [this.com.tm('文本_提示内容1'), this.com.tm('文本_提示内容2')] as const;
  }

  private resize(sizes: readonly (number | undefined)[]): void {
    // A missing size leaves the text alone: [30, undefined] changes just the first. The empty list
    // from before `init` changes nothing.
    for (const [i, text] of this.texts.entries()) text.fontSize = sizes[i] ?? text.fontSize;
  }

  private takeLeft({ leftCallback, leftCallbackCaller, leftcallbackLeftParam }: RichQuestion): Promise<void> {
    // Without a caller the callback is dropped, whereas the right button's callback is passed on
    // even without one.
    return this.answer(leftCallbackCaller && leftCallback, leftCallbackCaller, leftcallbackLeftParam);
  }

  private takeRight({ rightCallback, rightCallbackCaller, rightcallbackLeftParam }: RichQuestion): Promise<void> {
    return this.answer(rightCallback, rightCallbackCaller, rightcallbackLeftParam);
  }
}
