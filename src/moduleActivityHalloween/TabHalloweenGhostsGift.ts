import { TabActivityTypeGift } from '../script/controller/ActivityCommon/TabActivityTypeGift';

/** Sells chests with fragments of a haunted castle. */
export class TabHalloweenGhostsGift extends TabActivityTypeGift {
  static override readonly __cname: string = 'TabHalloweenGhostsGift';

  protected readonly packTable = 'halloweenRecharge';
  protected readonly settingsTable = 'halloweenConfig';

  getPoolUrl() {
    return 'ui://activityHalloween/组件_万圣活动_幽灵古堡礼包' as const;
  }
}
