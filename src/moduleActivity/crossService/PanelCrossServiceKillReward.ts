import { FW } from '../../framework/FW';
import { PanelTab } from '../../script/controller/common/PanelTab';
import { TabRewardList } from '../../script/controller/common/ranks/TabRewardList';
import { Game } from '../../script/Game';

type Side = 'winReward' | 'loseReward';

/** What places in the ranking are worth to one side. */
class TabCrossServiceKillReward extends TabRewardList {
  static override readonly __cname: string = 'TabCrossServiceKillReward';

  override init(entry: unknown): void {
    const { side } = entry as { side: Side };
    const rows = Game.RefMgr.RefBattleCrossServerRankReward.getTlRef().map(({ data }) => data);
    const places = rows.map((row) => ({ startRank: row.rank[0], endRank: row.rank[1], reward: row[side] }));
    super.init({ tlRewards: places.map((place) => ({ getData: () => place })) });
  }
}

/** What those get who have beaten most. */
export class PanelCrossServiceKillReward extends PanelTab {
  static override readonly __cname: string = 'PanelCrossServiceKillReward';

  override _title = FW.G_W('杀敌排行');
  override _explainKey = 'shadipaihang';
  override _tlBtnList = [
    {
      _class: TabCrossServiceKillReward,
      className: 'TabCrossServiceKillReward',
      btnPage: FW.G_W('胜方奖励'),
      side: 'winReward' satisfies Side,
    },
    {
      _class: TabCrossServiceKillReward,
      className: 'TabCrossServiceKillReward1',
      btnPage: FW.G_W('败方奖励'),
      side: 'loseReward' satisfies Side,
    },
  ];
}
