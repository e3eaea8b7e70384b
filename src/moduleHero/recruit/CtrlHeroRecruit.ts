import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import type { Given } from '../../framework/gsm/classes';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { PanelHeroRecruitReadData } from './PanelHeroRecruitRead';
import { PanelHeroRecruitReward } from './PanelHeroRecruitReward';
import { PanelHeroRecruitRewardLimit } from './PanelHeroRecruitRewardLimit';

/** Opens what comes of draws. */
export class CtrlHeroRecruit extends CtrlImpl {
  static override readonly __cname: string = 'CtrlHeroRecruit';

  static get instance(): CtrlHeroRecruit {
    return only(CtrlHeroRecruit);
  }

  /** Tabs that pay diamonds for missing tickets without asking any more. */
  readonly unasked = new Set<string>();

  async showPanelHeroRecruitReward(...result: Given<PanelHeroRecruitReward>): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelHeroRecruitReward, ...result);
  }

  hidePanelHeroRecruitReward(): Promise<void> {
    return FW.GamePanelMgr.removeGamePanelByClass(PanelHeroRecruitReward);
  }

  async showPanelHeroRecruitRewardLimit(...result: Given<PanelHeroRecruitRewardLimit>): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelHeroRecruitRewardLimit, ...result);
  }

  async showPanelHeroRecruitRead(...pool: Given<PanelHeroRecruitReadData>): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelHeroRecruitReadData, ...pool);
  }
}
