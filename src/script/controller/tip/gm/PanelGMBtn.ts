/*
 * Lists the buttons of `newButtons` and hands the typed text to the one that is tapped. The OK
 * button sends the same text to the server through `order` instead, and a line that is accepted
 * comes back at the next opening.
 */
import type { ViewAt } from '../../../../uikit';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { newButtons } from './buttons';
import type { GmButton } from './buttons/button';
import { askForLine, order } from './order';
import { TestState } from './TestState';

/** The steps that testers take most, a tap each. What is typed below them goes with some, or to the server. */
export class PanelGMBtn extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelGMBtn';

  override hasBackground = false;

  getPoolUrl() {
    return 'ui://gm/组件_GM命令2' as const;
  }

  override isNeedPanelOpenTween(): boolean {
    return false;
  }

  init(): void {
    const { com } = this;
    com.tm('文本_输入').text = TestState.instance.buttonLine;
    com.tm('按钮_确定').setClick(this, this.clickOK);
    // The list is made anew here, which sets benchmarks and font size back to their start.
    com.tm('list').initVirtualList(this, this.renderListItem, this.onClickItem)(newButtons());
  }

  private renderListItem(_index: number, item: ViewAt<'ui://gm/组件_GM按钮'>, { name }: GmButton): void {
    item.tm('title').text = name;
  }

  private onClickItem(_item: object, _index: number, button: GmButton): void {
    void this.run(button);
  }

  private async run(button: GmButton): Promise<void> {
    // The text is read at the tap, and "OK" is logged only after the step has completed; one that
    // throws logs none.
    await button.run(this.com.tm('文本_输入').text);
    this.log('OK');
  }

  private async clickOK(): Promise<void> {
    const line = this.com.tm('文本_输入').text;
    if (!line) return askForLine();
    if (await order(line, this)) TestState.instance.buttonLine = line;
  }
}
