/*
 * Opens the panels that show rewards of draws and closes one of them again. Callers share one
 * controller through `instance`, which the hero controller hands out as well.
 */
import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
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

  showPanelHeroRecruitReward = opens(PanelHeroRecruitReward);

  showPanelHeroRecruitRewardLimit = opens(PanelHeroRecruitRewardLimit);

  /**
   * Opens `PanelHeroRecruitReadData`, whereas the hero controller's opener of the same name opens
   * `PanelHeroRecruitRead`; the two can't replace each other.
   */
  showPanelHeroRecruitRead = opens(PanelHeroRecruitReadData);

  /**
   * Finds the panel by its class, so the caller needn't keep it.
   */
  hidePanelHeroRecruitReward(): Promise<void> {
    return FW.GamePanelMgr.removeGamePanelByClass(PanelHeroRecruitReward);
  }
}
