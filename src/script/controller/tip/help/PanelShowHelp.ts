/*
 * Shows an explanation as the one row of a list, so that a text longer than the window scrolls.
 * Line breaks and indents are turned into markup first, then tagged server times into those of the
 * player.
 */
import { FW } from '../../../../framework/FW';
import type { ViewAt } from '../../../../uikit';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { noticeMarkup } from '../notices/markup';
import { localTimes } from './localTimes';

export interface Explanation {
  readonly help: string;
  readonly title?: string;
}

/** Explains something in a few lines. */
export class PanelShowHelp extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelShowHelp';
  override isIgnoreCloseToBecomeTopOther = true;

  /**
   * Both addresses stand in the type because PanelShowHelp1 returns the other one; with the first
   * alone its override wouldn't compile.
   */
  getPoolUrl(): 'ui://common/组件_帮助弹窗' | 'ui://common/组件_帮助弹窗1' {
    return 'ui://common/组件_帮助弹窗';
  }

  override isNeedPanelOpenTween(): boolean {
    return false;
  }

  init({ help, title }: Explanation): void {
    this.setTitle(title ?? FW.G_W('提示'));
    this.com.tm('按钮_确定').setClick(this, this.clickBack);
    this.com.tm('list').initVirtualList(this, this.renderItem)([help]);
  }

  private renderItem(_index: number, item: ViewAt<'ui://common/组件_帮助文本'>, help: string): void {
    item.tm('文本').text = localTimes(noticeMarkup(help));
  }
}
