/*
 * Joins two tabs in one panel: the goods that can be found, and the combinations that win a share
 * of the pool. Both read tables loaded by the activity page.
 */
import { FW } from '../../framework/FW';
import { PanelTab } from '../../script/controller/common/PanelTab';
import { TabTreasureFeverReward } from './TabTreasureFeverReward';
import { TabTreasureFeverRewardTotem } from './TabTreasureFeverRewardTotem';

/** What treasures may bring. */
export class PanelTreasureFeverRewardShow extends PanelTab {
  static override readonly __cname: string = 'PanelTreasureFeverRewardShow';

  override _title = FW.G_W('奖励预览');
  override _tlBtnList = [
    { _class: TabTreasureFeverReward, btnPage: FW.G_W('道具奖励') },
    { _class: TabTreasureFeverRewardTotem, btnPage: FW.G_W('图腾大奖') },
  ];
}
