import { GamePanelUsePool } from '../../src/framework/gsm/GamePanelUsePool';

interface Question {
  words: string;
  /** Runs if the player says yes. */
  agree(): void;
}

/** A small panel over all others. A tap beside it is a no. */
export class PanelQuestion extends GamePanelUsePool {
  static override readonly __cname: string = 'PanelQuestion';

  getPoolUrl() {
    return 'ui://common/组件_通用提示弹窗' as const;
  }

  init({ words, agree }: Question): void {
    const { com } = this;
    com.tmc('弹窗类型').selectedPage = '双按钮';
    com.tm('组件_内容', '文本_提示内容').text = words;
    com.tm('按钮_取消').setClick(this, this.closePanel);
    com.tm('组件_通用_弹窗', '组件_通用_弹窗', '按钮_关闭').setClick(this, this.closePanel);
    com.tm('按钮_确定').setClick(this, this.agree, [agree]);
    this.enableFloat();
  }

  private agree(agree: Question['agree']): void {
    // Another tap may come before the panel is gone
    if (this.destroying) return;
    agree();
    void this.closePanel();
  }
}
