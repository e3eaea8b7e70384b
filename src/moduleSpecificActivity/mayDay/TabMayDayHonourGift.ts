import { TabActivityTypeGift } from '../../script/controller/ActivityCommon/TabActivityTypeGift';

/** Sells toolboxes, in which carnations lie between the fragments of a skin. */
export class TabMayDayHonourGift extends TabActivityTypeGift {
  static override readonly __cname: string = 'TabMayDayHonourGift';

  override _explainKey = 'laodongguangronglibao';
  protected readonly packTable = 'laborRecharge';
  protected readonly settingsTable = 'laborConfig';
  protected override readonly packType = undefined;

  getPoolUrl() {
    return 'ui://activityMayDay/组件_劳动节_劳动光荣礼包' as const;
  }
}
