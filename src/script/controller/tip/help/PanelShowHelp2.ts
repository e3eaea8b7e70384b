/*
 * Shows rules as a list of sections, with a list of paragraphs inside each. The text is cut twice:
 * init cuts it at SECTION, and a section is cut at PARAGRAPH when its row is drawn. Paragraphs go
 * through localTimes, headings are shown as written.
 */
import { FW } from '../../../../framework/FW';
import type { ViewAt } from '../../../../uikit';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { localTimes } from './localTimes';
import type { Explanation } from './PanelShowHelp';

/** Begins a section with its heading; what stands before the first one isn't shown. */
export const SECTION = '<ul/>';
const PARAGRAPH = '<li/>';

/** Explains rules, in sections with paragraphs. */
export class PanelShowHelp2 extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelShowHelp2';
  override isIgnoreCloseToBecomeTopOther = true;

  getPoolUrl() {
    return 'ui://common/组件_帮助弹窗2' as const;
  }

  override isNeedPanelOpenTween(): boolean {
    return false;
  }

  init({ help, title }: Explanation): void {
    this.setTitle(title ?? FW.G_W('规则介绍'));
    // 'Unseen<ul/>When<li/>Today' splits into 'Unseen' and 'When<li/>Today', and the slice drops
    // the first. A text without any SECTION therefore gives an empty list.
    this.com.tm('list').initVirtualList(this, this.renderListItemUl)(help.split(SECTION).slice(1));
  }

  private renderListItemUl(_index: number, item: ViewAt<'ui://common/组件_帮助章节'>, section: string): void {
    // 'When<li/>Today<li/>Tomorrow' gives the heading 'When' and two paragraphs. A section without
    // PARAGRAPH is all heading, with an empty list below.
    const [heading = '', ...paragraphs] = section.split(PARAGRAPH);
    item.tm('文本_标题').text = heading;
    item.tm('列表_文本').initVirtualList(this, this.renderListItemLi)(paragraphs);
  }

  private renderListItemLi(_index: number, item: ViewAt<'ui://common/组件_帮助条目'>, paragraph: string): void {
    item.tm('文本').text = localTimes(paragraph);
  }
}
