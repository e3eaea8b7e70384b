/*
 * Shows when the world boss comes, with buttons that lead to him and to the ranking of rewards.
 * Everything on the tab comes from the reference tables and is filled in once by init.
 */
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { showBoss } from '../../script/controller/hud/right/places';
import { Game } from '../../script/Game';
import { localHour } from '../../script/utils/localHour';
import type { ViewAt } from '../../uikit';

/** When the boss of the world comes, and the way to him. */
export class TabBoss extends TabActivityBase {
  static override readonly __cname: string = 'TabBoss';
  override _explainKey = 'shijieBoss';

  getPoolUrl() {
    return 'ui://activityABoss/组件_活动世界boss_活动' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    const com: ViewAt<'ui://activityABoss/组件_活动世界boss_活动'> = this.com;
    const { RefWorldBossConfig } = Game.RefMgr;
    // Takes the opening hours of the first two visits, so [[12, 14], [20, 22]] gives 12 and 20. A
    // missing visit or setting falls back to hour 0.
    const [[first] = [0], [second] = [0]] = RefWorldBossConfig.setting('worldBossOpenTimeRange') ?? [];
    com.tm('文本_时间').fill({ time1: localHour(first), time2: localHour(second) });
    com.tm('组件_通用_建筑_世界').updateByRefId(RefWorldBossConfig.setting('worldBossType') ?? 0);
    com.tm('按钮_快速搜索').setClick(null, showBoss);
    com.tm('文本_奖品查看').setClick(this, async () => (await Game.CtrlMgr.getCtrlWorldBoss())?.showRewardRankPanel());
  }

  /**
   * There is nothing to refresh, since no server data is shown.
   */
  updateView(): unknown {
    return undefined;
  }
}
