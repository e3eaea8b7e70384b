/*
 * Sets up the shared gift page for the explore gifts by naming its tables, its pack type and its
 * view; the selling is left to TabActivityTypeGift.
 */
import { TabActivityTypeGift } from '../../script/controller/ActivityCommon/TabActivityTypeGift';

/** Sells trunks with what explorers exchange. */
export class TabExploreGiftFireworks extends TabActivityTypeGift {
  static override readonly __cname: string = 'TabExploreGiftFireworks';

  protected readonly packTable = 'exploreGiftRecharge';
  protected readonly settingsTable = 'exploreGiftConfig';
  protected override readonly packType = 4;

  getPoolUrl() {
    return 'ui://activityTypeGift/组件_活动类型_礼包' as const;
  }
}
