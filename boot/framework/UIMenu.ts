/*
 * Links the three buttons of a full-size bar to panels that GamePanelMgr opens. Two of the buttons
 * share one panel class and differ only in the page name that they hand over.
 */
import { FW } from '../../src/framework/FW';
import { GameUI } from '../../src/framework/gsm/GameUI';
import { PanelBook } from './PanelBook';
import { PanelChat } from './PanelChat';

/** Buttons that stay at the lower edge while the town is shown. */
export class UIMenu extends GameUI {
  static override readonly __cname: string = 'UIMenu';

  getComUrl() {
    return 'ui://__test_fn_framework/菜单' as const;
  }

  init(): void {
    const { com } = this;
    com.toFull().toParent(this.container);
    // The array holds the arguments for openBook, so the page is picked here.
    com.tm('任务').setClick(this, this.openBook, ['任务']);
    com.tm('背包').setClick(this, this.openBook, ['背包']);
    com.tm('聊天').setClick(this, this.openChat);
  }

  private openBook(page: string): void {
    void FW.GamePanelMgr.addGamePanel(PanelBook, page);
  }

  private openChat(): void {
    void FW.GamePanelMgr.addGamePanel(PanelChat);
  }
}
