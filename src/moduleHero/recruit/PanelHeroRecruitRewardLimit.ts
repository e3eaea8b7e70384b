import { FW } from '../../framework/FW';
import { PanelHeroRecruitReward } from './PanelHeroRecruitReward';
import type { DrawResult, Summary } from './PanelHeroRecruitReward';

/** The same for draws of an event, by their number. */
export class PanelHeroRecruitRewardLimit extends PanelHeroRecruitReward {
  static override readonly __cname: string = 'PanelHeroRecruitRewardLimit';

  protected override summary([times, , , , ticket = 0]: DrawResult): Summary {
    return { again: FW.G_W('招募{0}次', times), ticket, number: times };
  }
}
