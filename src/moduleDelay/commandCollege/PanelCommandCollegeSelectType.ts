/*
 * Puts up to two offices on cards and sends the one chosen to the server. The cards hold the
 * offices that follow the given one. A choice goes through the panel with the price, straight to
 * the request, or through a question, and all three ways end in the same request. After its
 * success the college opens anew and this panel closes.
 */
import { FW } from '../../framework/FW';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { ConductJob, ConductTalent } from '../../script/ref/rows/technology';
import type { ViewAt } from '../../uikit';
import { showTalent } from './talentViews';

export interface Choice {
  /** The office from which those on offer advance, 0 for the first ones. */
  readonly type: number;
  /** The player changes his office, and pays for it. */
  readonly isReset: boolean;
}

type TalentView = ViewAt<'ui://commandCollege/组件_指挥学院_天赋'>;

const CARDS = ['组件_职业1', '组件_职业2'] as const;
/** Who stands on a card whose office names nobody. */
const HOLDERS = { 组件_职业1: 'halves/brannoc.webp', 组件_职业2: 'halves/merchant.webp' };

/** Offers two offices. */
export class PanelCommandCollegeSelectType extends PanelFullBase {
  static override readonly __cname: string = 'PanelCommandCollegeSelectType';

  private isReset = false;

  getPoolUrl() {
    return 'ui://commandCollege/组件_指挥学院_选择职业' as const;
  }

  init({ isReset, type }: Choice): void {
    this.isReset = isReset;
    // With type 0 these are the offices that follow none. There are two cards: one without an
    // office is hidden, and a third office would not be shown.
    const jobs = Game.RefMgr.RefConductJob.getTlRef().flatMap(({ data }) => (data.preJob === type ? data : []));
    CARDS.forEach((name, i) => {
      this.com.tm(name).visible = !!jobs[i];
      if (jobs[i]) this.showJob(name, jobs[i]);
    });
  }

  private showJob(name: (typeof CARDS)[number], job: ConductJob): void {
    const card = this.com.tm(name);
    // Ids without a row in the talent table drop out instead of leaving an empty entry.
    const talents = job.preview.flatMap((id) => Game.RefMgr.RefConductTalent.getData(id) ?? []);
    card.tm('title').text = job.name;
    card.tm('文本_描述').text = job.desc;
    // An empty picture falls back to the figure that belongs to the card, not to the office.
    card.tm('图片').url = RefGame.urlOf(job.picture || HOLDERS[name]);
    card.tmc('已拥有').isOn = Game.ModelMgr.ModelCommandCollege.getJobAll().includes(job.id);
    card.tm('list').initVirtualList(this, this.renderTalent, this.tellTalent)(talents);
    card.tm('按钮_选择').setClick(this, () => this.choose(job));
  }

  private renderTalent(_index: number, view: TalentView, talent: ConductTalent): void {
    showTalent(view, talent, false);
  }

  private tellTalent(view: TalentView, _index: number, { bg, desc, icon, name }: ConductTalent): void {
    // The tip lies outside this list, so it needs the corner of the talent in global coordinates.
    const { x, y } = view.localToGlobal(0, 0);
    const look = { icon: RefGame.urlOf(icon), bg: RefGame.urlOf(bg), iconScale: 0.7, bgScale: 0.7 };
    void Game.CtrlMgr.CtrlTip.showPanelNotItemInfo({ x, y, name, desc, ...look });
  }

  private async choose({ id, name }: ConductJob): Promise<void> {
    const { CtrlCommandCollege, CtrlTip } = Game.CtrlMgr;
    const send = (): Promise<void> => this.send(id);
    // A change has to be paid for, so the other panel gets the request as its callback. A player
    // who has an office and only advances isn't asked; the very first choice is confirmed.
    if (this.isReset) await CtrlCommandCollege!.showPanelCommandCollegeResetJob({ type: id, callback: send });
    else if (Game.ModelMgr.ModelCommandCollege.isHaveJob()) await send();
    else await CtrlTip.showPanelTip({ tip: FW.G_W('您确定选择 {0}为您的职业吗？', name), isDouble: true, rightCallback: send });
  }

  private async send(jobId: number): Promise<void> {
    // On failure the panel stays open, and the player can choose again.
    if (!(await Game.AppNetwork.send('CmdConductJobSelectReqMsg', { jobId }, this))) return;
    // Has to follow the request, as it reads the player's office to decide what to show.
    await Game.CtrlMgr.CtrlCommandCollege!.showPanel();
    await this.closePanel();
  }
}
