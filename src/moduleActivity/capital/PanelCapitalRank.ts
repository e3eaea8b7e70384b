import { FW } from '../../framework/FW';
import { PanelTab } from '../../script/controller/common/PanelTab';
import { TabRewardList } from '../../script/controller/common/ranks/TabRewardList';
import type { RewardRows } from '../../script/controller/common/ranks/TabRewardList';
import type { TabEntry } from '../../script/controller/common/tabHost';
import { Game } from '../../script/Game';
import { TabCapitalRankKill } from './TabCapitalRankKill';

/** Who has beaten the most in the last siege, and what that is worth. */
export class PanelCapitalRank extends PanelTab {
  static override readonly __cname: string = 'PanelCapitalRank';

  override _title = FW.G_W('排行榜');
  override _explainKey = 'shadijifen';
  override _tlBtnList: (TabEntry & Partial<RewardRows>)[] = [
    { _class: TabCapitalRankKill, btnPage: FW.G_W('杀敌排名') },
    {
      _class: TabRewardList,
      className: 'TabCapitalRankReward',
      btnPage: FW.G_W('排名奖励'),
      tlRewards: Game.RefMgr.RefCapitalRankReward.getTlRef(),
    },
  ];
}
