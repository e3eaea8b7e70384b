import { TabActivityTypeGiftItem } from '../../../script/controller/ActivityCommon/TabActivityTypeGiftItem';

/** Sells stamina for the search after rice and leaves. */
export class TabDuanwuStaminaGift extends TabActivityTypeGiftItem {
  static override readonly __cname: string = 'TabDuanwuStaminaGift';

  protected readonly packTable = 'dragonBoatRecharge';
  protected override readonly packType = 1;

  getPoolUrl() {
    return 'ui://activityDuanwu/组件_端午节_体力礼包' as const;
  }
}
