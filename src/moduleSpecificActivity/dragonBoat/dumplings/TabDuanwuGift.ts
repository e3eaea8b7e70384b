import { TabActivityTypeGift } from '../../../script/controller/ActivityCommon/TabActivityTypeGift';

/** Sells steamers, in which dumplings lie on the fragments of a skin. */
export class TabDuanwuGift extends TabActivityTypeGift {
  static override readonly __cname: string = 'TabDuanwuGift';

  protected readonly packTable = 'dragonBoatRecharge';
  protected readonly settingsTable = 'dragonBoatConfig';

  getPoolUrl() {
    return 'ui://activityDuanwu/组件_端午节_礼包' as const;
  }
}
