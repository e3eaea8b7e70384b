import { FW } from '../../src/framework/FW';
import { GamePanelUsePool } from '../../src/framework/gsm/GamePanelUsePool';
import { TabParam } from '../../src/framework/gsm/TabParam';
import type { ShowRows, ViewAt } from '../../src/uikit';
import { TabBag } from './TabBag';
import { TabTasks } from './TabTasks';

const PAGES = ['任务', '背包'];

/** Covers the screen and has two pages, one of which it is opened at. */
export class PanelBook extends GamePanelUsePool {
  static override readonly __cname: string = 'PanelBook';
  override isFull = true;
  private page = '';
  private showButtons!: ShowRows<string>;

  getPoolUrl() {
    return 'ui://common/组件_通用_全屏主界面_分页' as const;
  }

  init(page: string): void {
    const { com } = this;
    com.tm('组件_通用_弹窗', '按钮_关闭').setClick(this, this.closePanel);
    this.showButtons = com.tm('分页列表', '分页列表').initVirtualList(this, this.showButton, this.tapButton);
    this.addTabMgr([new TabParam(TabTasks, '任务'), new TabParam(TabBag, '背包')]);
    this.turnTo(page);
  }

  /** Opened again at another page, it turns to that. */
  override becomeTop(opened: boolean, page?: string): void {
    if (!opened && page) this.turnTo(page);
  }

  private turnTo(page: string): void {
    this.page = page;
    this.com.tm('组件_通用_弹窗').text = FW.G_W(page);
    this.showButtons(PAGES);
    // Queued behind the opening of the panel, which must not wait for it
    void this.swithTo(page);
  }

  private showButton(_index: number, button: ViewAt<'ui://common/按钮_通用_分页按钮'>, page: string): void {
    button.tm('title').text = FW.G_W(page);
    button.tmc('状态').isOn = page === this.page;
  }

  private tapButton(_button: unknown, _index: number, page: string): void {
    this.turnTo(page);
  }
}
