/*
 * Points the shared gift page at the pack and settings tables of New Year and at its own view; the
 * rest is inherited.
 */
import { TabActivityTypeGift } from '../script/controller/ActivityCommon/TabActivityTypeGift';

/** Sells crates with fragments of a skin. */
export class TabActivityNewYearGift extends TabActivityTypeGift {
  static override readonly __cname: string = 'TabActivityNewYearGift';

  protected readonly packTable = 'newYear2021Recharge';
  protected readonly settingsTable = 'newYear2021Config';

  getPoolUrl() {
    return 'ui://activityNewYear2021/组件_元旦节_礼包' as const;
  }
}
