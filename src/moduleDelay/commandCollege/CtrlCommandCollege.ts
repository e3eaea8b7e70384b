import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { Game } from '../../script/Game';
import { PanelCommandCollegeResetJob } from './PanelCommandCollegeResetJob';
import { PanelCommandCollegeSelectType } from './PanelCommandCollegeSelectType';
import { PanelCommandCollegeTalentLevelUp } from './PanelCommandCollegeTalentLevelUp';
import { PanelCommandCollegeTalentShowLock } from './PanelCommandCollegeTalentShowLock';
import { PanelCommandCollegeTalentTree } from './PanelCommandCollegeTalentTree';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlCommandCollege: CtrlCommandCollege;
  }
}

/** The college, where players take an office and learn its talents. */
export class CtrlCommandCollege extends CtrlImpl {
  static override readonly __cname: string = 'CtrlCommandCollege';

  static get instance(): CtrlCommandCollege {
    return only(CtrlCommandCollege);
  }

  /** Offices that lead to others, and those that follow one, by its id. */
  showPanelCommandCollegeSelectType = opens(PanelCommandCollegeSelectType, (type: number, isReset: boolean = false) => ({
    type,
    isReset,
  }));

  showPanelCommandCollegeResetJob = opens(PanelCommandCollegeResetJob);
  showPanelCommandCollegeTalentLevelUp = opens(PanelCommandCollegeTalentLevelUp);
  showPanelCommandCollegeTalentShowLock = opens(PanelCommandCollegeTalentShowLock);

  /** What the player has learned in his office, or the choice of one. */
  async showPanel(): Promise<void> {
    const { ModelCommandCollege } = Game.ModelMgr;
    await ModelCommandCollege.initCache();
    const job = ModelCommandCollege.getJob();
    if (job === undefined) await this.showPanelCommandCollegeSelectType(0);
    else await this.showPanelCommandCollegeTalentTree(job);
  }

  /** Takes the place of the tree of a former office. */
  async showPanelCommandCollegeTalentTree(job: number): Promise<void> {
    await FW.GamePanelMgr.removeGamePanelByClass(PanelCommandCollegeTalentTree);
    await FW.GamePanelMgr.addGamePanel(PanelCommandCollegeTalentTree, job);
  }
}
