/*
 * Points the shared item gift page at the Thanksgiving pack table, limited to pack type 2, and at
 * a view of its own.
 */
import { TabActivityTypeGiftItem } from '../script/controller/ActivityCommon/TabActivityTypeGiftItem';

/** Sells tickets for the oven. */
export class TabThanksgivingGift extends TabActivityTypeGiftItem {
  static override readonly __cname: string = 'TabThanksgivingGift';

  protected readonly packTable = 'thanksgivingRecharge';
  protected override readonly packType = 2;

  getPoolUrl() {
    return 'ui://activityThanksgiving/组件_感恩节_礼包' as const;
  }
}
