import { FW } from '../../framework/FW';
import { PanelFullTab2 } from '../../script/controller/common/PanelFullTab2';
import { TabActivityCrossServiceInfo } from './TabActivityCrossServiceInfo';
import { TabActivityCrossServiceRank } from './TabActivityCrossServiceRank';
import { TabActivityCrossServiceReward } from './TabActivityCrossServiceReward';

/** The war between the player's server and another one. */
export class PanelActivityCrossService extends PanelFullTab2 {
  static override readonly __cname: string = 'PanelActivityCrossService';

  override defaultTitle = FW.G_W('跨服战');
  override _tlBtnList = [
    { _class: TabActivityCrossServiceInfo, btnPage: FW.G_W('跨服信息') },
    { _class: TabActivityCrossServiceReward, btnPage: FW.G_W('积分兑奖') },
    { _class: TabActivityCrossServiceRank, btnPage: FW.G_W('杀敌排行') },
  ];
}
