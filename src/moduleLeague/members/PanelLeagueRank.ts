/*
 * Puts two rankings of the league's members on tabs, by fighting power and by contribution, and
 * opens at the one the caller asks for.
 */
import { FW } from '../../framework/FW';
import { PanelTab } from '../../script/controller/common/PanelTab';
import { TabLeagueContributionRank } from './TabLeagueContributionRank';
import { TabLeagueFightRank } from './TabLeagueFightRank';

export enum LEAGUE_RANkTYPE {
  RANK_FIGHT = 1,
  RANK_CONTRIBUTION = 2,
}

/** Who is the strongest in the league, and who does most for it. */
export class PanelLeagueRank extends PanelTab {
  static override readonly __cname: string = 'PanelLeagueRank';

  override _title = FW.G_W('成员排行');
  override _tlBtnList = [
    { _class: TabLeagueFightRank, btnPage: FW.G_W('战力') },
    { _class: TabLeagueContributionRank, btnPage: FW.G_W('贡献') },
  ];

  override init(kind = LEAGUE_RANkTYPE.RANK_FIGHT): void {
    super.init();
    // Comes after super.init, as it changes the tab; without a kind, or with RANK_FIGHT, the tab
    // that super.init has left stays.
    if (kind === LEAGUE_RANkTYPE.RANK_CONTRIBUTION) this.swithToTab(TabLeagueContributionRank.__cname);
  }
}
