/*
 * Opens its default inner tab at once and passes coming to the top and leaving it to whichever
 * inner tab runs; without one, nothing happens.
 */
import { AppGameTabUsePool } from '../../base/AppGameTabUsePool';
import { withTabs } from './tabHost';

/** A page with tabs of its own. */
export abstract class TabHaveSubTab extends withTabs(AppGameTabUsePool) {
  static override readonly __cname: string = 'TabHaveSubTab';

  init(_param?: unknown): void {
    this.initTab();
    this.swithToDefaultTab();
  }

  override becomeTop(opened: boolean, param?: unknown): void {
    this.getRunningGameTab()?.becomeTop(opened, param);
  }

  override resignTop(): void {
    this.getRunningGameTab()?.resignTop();
  }
}
