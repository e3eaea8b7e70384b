/*
 * A page with a single button, which opens the recasting panel for the activity the page belongs
 * to.
 */
import type { Given } from '../../script/controller/ActivityCommon/hubButtons';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import { Game } from '../../script/Game';

/** Leads to the smith, who recasts components for other soldiers. */
export class TabActivityEquipRecast extends TabActivityBase {
  static override readonly __cname: string = 'TabActivityEquipRecast';

  override _explainKey = 'zhuangbeichongzhu';

  getPoolUrl() {
    return 'ui://activityEquipRecast/组件_活动_装备重铸' as const;
  }

  override init(given: Given): void {
    super.init(given);
    this.com.tm('按钮_前往').setClick(this, this.goOn);
  }

  /**
   * The page fills in no data of its own, so there is nothing to redraw.
   */
  override updateView(): void {}

  private async goOn(): Promise<void> {
    // The panel needs the id both to load its price table and to send the recast request.
    await (await Game.CtrlMgr.getCtrlActivity())?.showPanelActivityEquipRecast(this.activityId);
  }
}
