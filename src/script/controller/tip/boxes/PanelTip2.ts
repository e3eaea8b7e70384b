import { FW } from '../../../../framework/FW';
import type { ShapeAt } from '../../../../uikit';
import { label, TipBox } from './TipBox';

/** Pages of the box by `typeButton`. */
const LAYOUTS = ['双按钮', '单按钮', '左图', '右图', '双图', '单按钮图'] as const;

export interface PricedQuestion<P = unknown, L = unknown> {
  readonly tip: string;
  readonly title?: string;
  /**
   * 0: two buttons, 1: the right one alone, 2: the left one has a price, 3: the right one has it, 4: both have it, 5: the left one
   * alone with its price.
   */
  readonly typeButton: 0 | 1 | 2 | 3 | 4 | 5;
  /** Shows a diamond beside the question, unless it is 0. */
  readonly typeTip: number;
  readonly leftLabel?: string;
  readonly RightLabel?: string;
  /** The price: a key of `RefPlayerPropertyKey`, and how much of it. */
  readonly consumeLeft?: string;
  readonly leftConsume?: string | number;
  callbackLeft?(param: L): unknown;
  readonly callbackCallerLeft?: object;
  readonly callbackLeftParam?: L;
  callbackRight?(param: P): unknown;
  readonly callbackCallerRight?: object;
  readonly callbackRightParam?: P;
}

/** Asks before something is paid. */
export class PanelTip2 extends TipBox {
  static override readonly __cname: string = 'PanelTip2';

  getPoolUrl() {
    return 'ui://common/组件_通用提示弹窗2' as const;
  }

  init(question: PricedQuestion): void {
    const { com } = this;
    const { tip, title, typeButton, typeTip, leftLabel, RightLabel } = question;
    this.setTitle(title ?? FW.G_W('提示'));
    com.tm('文本_提示内容').text = tip;
    com.tmc('弹窗内容类型').selectedPage = typeTip ? '有图' : '无图';
    com.tmc('弹窗按钮类型').selectedPage = LAYOUTS[typeButton];
    label(com.tm('按钮_左', '文本_按钮标签'), leftLabel);
    label(com.tm('按钮_右', '文本_按钮标签'), RightLabel);
    this.showPrice(com.tm('按钮_左图'), question, leftLabel);
    this.showPrice(com.tm('按钮_右图'), question, RightLabel);
    for (const name of ['按钮_左', '按钮_左图'] as const) com.tm(name).setClick(this, this.takeLeft, [question]);
    for (const name of ['按钮_右', '按钮_右图'] as const) com.tm(name).setClick(this, this.takeRight, [question]);
  }

  private showPrice(button: PriceButton, { consumeLeft, leftConsume = '' }: PricedQuestion, words = ''): void {
    if (consumeLeft) button.tm('组件_通用_资源').updateByKey(consumeLeft);
    button.tm('文本_需要数量').text = leftConsume;
    button.tm('title').text = words;
  }

  private takeLeft({ callbackLeft, callbackCallerLeft, callbackLeftParam }: PricedQuestion): Promise<void> {
    return this.answer(callbackLeft, callbackCallerLeft, callbackLeftParam);
  }

  private takeRight({ callbackRight, callbackCallerRight, callbackRightParam }: PricedQuestion): Promise<void> {
    return this.answer(callbackRight, callbackCallerRight, callbackRightParam);
  }
}

type PriceButton = ShapeAt<'ui://common/组件_通用提示弹窗2'>['children']['按钮_左图'];
