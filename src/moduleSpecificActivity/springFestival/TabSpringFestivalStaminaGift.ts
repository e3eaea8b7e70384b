import { TabSpringFestivalFirecracker } from './TabSpringFestivalFirecracker';

/** Sells stamina for the search after paper and ink. */
export class TabSpringFestivalStaminaGift extends TabSpringFestivalFirecracker {
  static override readonly __cname: string = 'TabSpringFestivalStaminaGift';

  protected override readonly packType = 3;

  override getPoolUrl() {
    return 'ui://activitySpringFestival/组件_春节_体力礼包' as const;
  }
}
