import { FW } from '../../framework/FW';
import { PanelTab } from '../../script/controller/common/PanelTab';
import { TabRewardList } from '../../script/controller/common/ranks/TabRewardList';
import type { RewardRows } from '../../script/controller/common/ranks/TabRewardList';
import { Game } from '../../script/Game';
import { TabLaunchTownRankLeague } from './TabLaunchTownRankLeague';

/** What places of leagues are worth. */
class TabLaunchTownRankReward extends TabRewardList {
  static override readonly __cname: string = 'TabLaunchTownRankReward';

  override init(_entry: unknown): void {
    super.init({ tlRewards: Game.RefMgr.RefLaunchTownRank.getTlRef() } satisfies RewardRows);
  }
}

/** Which leagues hold the launch towers longest. */
export class PanelLaunchTownRank extends PanelTab {
  static override readonly __cname: string = 'PanelLaunchTownRank';

  override _title = FW.G_W('联盟排行');
  override _explainKey = 'paotazhengduozhan';
  override _tlBtnList = [
    { _class: TabLaunchTownRankLeague, btnPage: FW.G_W('联盟积分') },
    { _class: TabLaunchTownRankReward, btnPage: FW.G_W('排名奖励') },
  ];
}
