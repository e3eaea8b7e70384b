import { FW } from '../../../framework/FW';
import { Game } from '../../Game';
import { buttonsOf, chosenAmong } from './hubButtons';
import { PanelTabStrip } from './PanelTabStrip';

/** Base of the screens that list activities. Each opens on the page on which it was closed. */
export abstract class PanelActivityBase extends PanelTabStrip {
  static override readonly __cname: string = 'PanelActivityBase';

  override init(className?: string): void {
    Game.AppSdk.sendAdjustEvent('Click_Event');
    this.showTabs(className ?? this.firstChoice());
    if (this.buttons.length) return;
    // Goods and news may still lead here
    Game.showTip(FW.G_W('活动已结束'));
    void this.closePanel();
  }

  /** When nobody has asked for a page. */
  protected firstChoice(): string | undefined {
    return undefined;
  }

  override async closePanel(): Promise<void> {
    if (this.selected) Game.CtrlMgr.CtrlActivityCommon.lastPages.set(this.className, this.selected.className);
    await super.closePanel();
  }

  has(className: string): boolean {
    return this.buttons.some((button) => button.className === className);
  }

  /** Leads to a page while the screen is open. */
  swithToTab(className: string): void {
    const button = chosenAmong(this.buttons, className);
    if (button && button.className !== this.selected?.className) this.choose(button);
  }

  /** A page has nothing to show any more. Without any page left the screen closes. */
  async delTabUpdate(className: string): Promise<void> {
    const left = await buttonsOf(this.entries);
    if (this.isDestroyed()) return;
    const known = new Set(this.buttons.map((button) => button.className));
    this.buttons = left.filter((button) => known.has(button.className));
    if (!this.buttons.length) return this.closePanel();
    this.fill();
    const current = this.selected?.className === className ? undefined : this.selected?.className;
    const next = chosenAmong(this.buttons, current);
    if (next?.className === this.selected?.className) this.selected = next;
    else this.choose(next);
    this.refreshList();
  }
}
