import { TabActivityTypeGift } from '../../script/controller/ActivityCommon/TabActivityTypeGift';

/** Sells drums full of fireworks, with tokens for exchanges. */
export class TabSpringFestivalFireworks extends TabActivityTypeGift {
  static override readonly __cname: string = 'TabSpringFestivalFireworks';

  override _explainKey = 'cuicanyanhua';
  protected readonly packTable = 'springFestivalRecharge';
  protected readonly settingsTable = 'springFestivalConfig';
  protected override readonly packType = 4;

  getPoolUrl() {
    return 'ui://activitySpringFestival/组件_春节_烟花礼包' as const;
  }
}
