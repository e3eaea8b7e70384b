import { FW } from '../../framework/FW';
import { TabHaveSubTab } from '../../script/controller/common/TabHaveSubTab';
import { TabTreasureFeverActivity } from './TabTreasureFeverActivity';
import { TabTreasureFeverRank } from './TabTreasureFeverRank';

/** The old treasure: a page to open it, and one with those who have opened most. */
export class TabTreasureFever extends TabHaveSubTab {
  static override readonly __cname: string = 'TabTreasureFever';

  override _tlBtnList = [
    { _class: TabTreasureFeverActivity, btnPage: FW.G_W('神秘宝藏') },
    { _class: TabTreasureFeverRank, btnPage: FW.G_W('宝藏排行') },
  ];

  getPoolUrl() {
    return 'ui://activityTreasureFever/组件_标签_列表' as const;
  }
}
