import { FW } from '../../framework/FW';
import { PanelFullTab2 } from '../../script/controller/common/PanelFullTab2';
import type { TabEntry } from '../../script/controller/common/tabHost';
import { Game } from '../../script/Game';
import { TabCommandCollegeBaseTalent } from './TabCommandCollegeBaseTalent';

/** A tab with the talents of an office. */
export interface JobTab extends TabEntry {
  readonly job: number;
}

/** The talents of the player's office, and of the one that has led to it. */
export class PanelCommandCollegeTalentTree extends PanelFullTab2 {
  static override readonly __cname: string = 'PanelCommandCollegeTalentTree';

  override defaultTitle = FW.G_W('战争学院');
  override _tlBtnList: JobTab[] = [];

  override init(id: number): void {
    const job = Game.RefMgr.RefConductJob.getData(id);
    if (!job) this.warn(`refConductJob null:${id}`);
    const tab = { _class: TabCommandCollegeBaseTalent };
    this._tlBtnList = [{ ...tab, btnPage: FW.G_W('基础天赋'), job: job?.preJob || id }];
    if (job?.preJob) this._tlBtnList.push({ ...tab, className: 'TabCommandCollegeBaseTalent1', btnPage: job.name, job: id });
    this.loadTitle(id);
    super.init();
  }
}
