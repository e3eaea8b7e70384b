import { TabActivityTypeGiftItem } from '../../script/controller/ActivityCommon/TabActivityTypeGiftItem';
import { springPart } from '../../script/model/activity/springParts';

/** Sells crackers against the beast. */
export class TabSpringFestivalFirecracker extends TabActivityTypeGiftItem {
  static override readonly __cname: string = 'TabSpringFestivalFirecracker';

  protected readonly packTable = 'springFestivalRecharge';
  protected override readonly packType: number = 1;

  getPoolUrl(): 'ui://activitySpringFestival/组件_春节_爆竹礼包' | 'ui://activitySpringFestival/组件_春节_体力礼包' {
    return 'ui://activitySpringFestival/组件_春节_爆竹礼包';
  }

  protected override get endTime(): number | undefined {
    return springPart(this.button.btnKey)?.endTime;
  }
}
