import { TabActivityBase } from '../script/controller/ActivityCommon/TabActivityBase';
import { Game } from '../script/Game';

/** Tells how players look for sweets in each other's cities, and leads there. */
export class TabHalloweenCandy extends TabActivityBase {
  static override readonly __cname: string = 'TabHalloweenCandy';

  override _explainKey = 'bugeitangjiudaodan';

  getPoolUrl() {
    return 'ui://activityHalloween/组件_万圣活动_不给糖就捣蛋' as const;
  }

  /** All that it tells stays the same. */
  updateView(): void {
    const { com } = this;
    com.tm('按钮_规则介绍').setClick(null, () => Game.CtrlMgr.CtrlTip.showPanelShowHelpByKey(this._explainKey));
    com.tm('按钮_收集糖果').setClick(this, this.goToMap);
  }

  private async goToMap(): Promise<void> {
    (await Game.CtrlMgr.getCtrlWorld())?.doGoWorldScene(0, 0);
  }
}
