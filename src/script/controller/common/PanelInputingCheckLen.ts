import { stage, typing } from '../../../engine';
import { FW } from '../../../framework/FW';
import type { Component, TextInput } from '../../../uikit';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';

/** Chinese ones count like others, and so do pictures. */
const lengthOf = (text: string): number => Array.from(text).length;

/** Base of windows in which the player writes a text of limited length. Words that nobody may write are masked. */
export abstract class PanelInputingCheckLen extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelInputingCheckLen';

  /** Characters that it may have, and the toast for who writes more. */
  abstract readonly maxLen: number;
  abstract readonly maxLenTip: string;
  readonly isShowInputLen: boolean = false;

  private _defaultText = '';
  private input!: TextInput;

  /** Takes what the player has written. */
  protected abstract doInputOk(text: string): unknown;

  init(defaultText?: string): void {
    const com: Component = this.com;
    this._defaultText = defaultText ?? '';
    this.input = com.tm('文本_输入', 'title') as TextInput;
    this.input.multiline = this.input.wordWrap = true;
    this.input.text = this._defaultText;
    this.input.setOn('input', this, this.onChange);
    stage.on('press', this, this.onClickDown);
    com.tm('按钮_确定')?.setClick(this, this.onClickOK);
    this.onChange();
  }

  override release(): void {
    stage.off('press', this, this.onClickDown);
    this.input.removeOn('input', this, this.onChange);
  }

  private onChange(): void {
    const { input, maxLen, maxLenTip } = this;
    if (lengthOf(input.text) > maxLen) {
      input.text = this.cut(input.text);
      if (!typing.keyboard.composing) Game.showTip(maxLenTip);
    }
    const count = (this.com as Component).tm('文本_输入数量');
    if (this.isShowInputLen && count) count.text = `${lengthOf(input.text)}/${maxLen}`;
  }

  /** The player has done with writing, at least for now. */
  private onClickDown(): void {
    this.onChange();
    this.input.text = this.masked(this.input.text);
  }

  private onClickOK(): void {
    const { input } = this;
    if (!input.text) return;
    if (input.text === this._defaultText) {
      Game.showTip(FW.G_W('没有任何改变!'));
      return;
    }
    input.text = this.masked(this.cut(input.text));
    this.doInputOk(input.text);
  }

  private cut(text: string): string {
    return Array.from(text).slice(0, this.maxLen).join('');
  }

  private masked(text: string): string {
    const { RefForbidWord } = Game.RefMgr;
    return text && RefForbidWord.isHaveForbidWord(text) ? RefForbidWord.forbidWordStr(text) : text;
  }
}
