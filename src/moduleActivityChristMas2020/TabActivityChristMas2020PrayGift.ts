import { TabActivityTypeGiftItem } from '../script/controller/ActivityCommon/TabActivityTypeGiftItem';

/** Sells stones for wishes. */
export class TabActivityChristMas2020PrayGift extends TabActivityTypeGiftItem {
  static override readonly __cname: string = 'TabActivityChristMas2020PrayGift';

  protected readonly packTable = 'chrismas2020Recharge';
  protected override readonly fromType = 'rechargeActivityMix';

  getPoolUrl() {
    return 'ui://activityChristMas2020/组件_圣诞节2020_祈福礼包' as const;
  }
}
