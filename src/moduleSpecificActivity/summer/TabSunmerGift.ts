import { TabActivityTypeGift } from '../../script/controller/ActivityCommon/TabActivityTypeGift';

/** Sells picnic baskets, in which seashells and melon seeds lie between the fragments of a skin. */
export class TabSunmerGift extends TabActivityTypeGift {
  static override readonly __cname: string = 'TabSunmerGift';

  protected readonly packTable = 'coolSummerRecharge';
  protected readonly settingsTable = 'coolSummerConfig';

  getPoolUrl() {
    return 'ui://activitySummer/组件_夏日活动_礼包' as const;
  }
}
