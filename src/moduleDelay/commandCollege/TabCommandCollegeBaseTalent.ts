/*
 * Draws the talents of one office as rows of a scrolling tree, with the lesson under way beside
 * them. The rows are built once in init, while locks, levels and lines are read from the models
 * whenever a talent is drawn. Changes of the talent cache therefore only need updateView, which
 * draws the same rows again. A countdown moves the bar and reports the end of the lesson, and
 * clicks lead on to the panels of the controller.
 */
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdConductTalent } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { Game } from '../../script/Game';
import type { ConductTalent } from '../../script/ref/rows/technology';
import { countdown } from '../../script/utils/countdown';
import type { Component, ShowRows, ViewAt } from '../../uikit';
import type { JobTab } from './PanelCommandCollegeTalentTree';
import { isLocked, levelOf, showTalent } from './talentViews';
import { deepestRow, rowsOf } from './tree';
import type { Place } from './tree';

type TalentView = ViewAt<'ui://commandCollege/组件_指挥学院_天赋项'>;

/** Height of a row. */
const ROW = 180;
/** Between talents of a row, by how many there are. */
const GAPS: Readonly<Record<number, number>> = { 2: 76, 3: 66 };

/** The talents of an office as a tree, and what the player learns just now. */
export class TabCommandCollegeBaseTalent extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabCommandCollegeBaseTalent';

  override _explainKey = 'zhanzhengxueyuan';

  private job = 0;
  private rows: readonly Place[][] = [];
  private showRows!: ShowRows<Place[]>;

  getPoolUrl() {
    return 'ui://commandCollege/组件_指挥学院_基础天赋' as const;
  }

  init({ job }: JobTab): void {
    const { com } = this;
    this.job = job;
    this.rows = rowsOf(job);
    // Must be set, like the rows, before the first updateView, which calls it.
    this.showRows = com.tm('list').initVirtualList(this, this.renderRow);
    com.tm('按钮_加速').setClick(this, this.speedUp);
    com.tm('按钮_重选').setClick(this, this.changeJob);
    com.tm('按钮_转职').setClick(this, this.advance);
    GameCacheMgr.instance.getCache('CmdConductTalent').eventProxy.addListener(EventType.onChange, this, this.updateView);
    this.updateView();
    this.showDeepest();
  }

  override becomeTop(opened: boolean): void {
    // When opened is true nothing is redrawn, as init has drawn the tab by itself.
    if (!opened) this.updateView();
  }

  private updateView(): void {
    this.showRows(this.rows);
    this.com.tm('按钮_转职').tmc('变灰').isOn = !this.canAdvance;
    this.showRunning();
  }

  /** In the middle of the list. */
  private showDeepest(): void {
    const list = this.com.tm('list');
    // deepestRow counts from 1 and the list from 0. The result serves as a position in the list,
    // so the row numbers of the tree have to run from 1 without gaps.
    const index = deepestRow(this.rows) - 1;
    const step = ROW + list.lineGap;
    // The middle of the row minus half the list. For row 4 without a line gap, in a list 800 high,
    // that is 180 * 3 + 90 - 400 = 230. The first row needs no scrolling.
    if (index) list.scrollPane!.scrollTo(0, step * index + step / 2 - list.height / 2);
  }

  // ---- The tree ----

  private renderRow(_index: number, row: ViewAt<'ui://commandCollege/组件_指挥学院_天赋行'>, places: Place[]): void {
    const list = row.tm('list');
    // A talent alone in its row has no entry in GAPS and gets 0.
    list.columnGap = GAPS[places.length] ?? 0;
    list.initVirtualList(this, this.renderTalent, this.openTalent)(places);
  }

  private renderTalent(_index: number, view: TalentView, { lineType, talent }: Place): void {
    const { isMax, prgCur: num, prgMax: max } = Game.ModelMgr.ModelCommandCollege.getTalentPrgInfo(talent);
    showTalent(view.tm('组件_天赋'), talent);
    view.tm('title').text = talent.name;
    view.tm('文本_进度').fill({ num, max });
    view.tmc('锁').isOn = isLocked(talent);
    view.tmc('满级').isOn = isMax;
    view.tmc('升级中').isOn = this.running?.refId === talent.id;
    view.tmc('line').select(String(lineType));
    talent.condition.forEach(({ level, refId }, i) => {
      // The first condition has the plain name and later ones a suffix: with lineType 5 these are
      // line5, line5_1 and so on. The view must contain a line for each condition, otherwise a
      // warning names the talent.
      const line = view.getChild(`line${lineType}${i ? `_${i}` : ''}`) as Component | undefined;
      if (line) line.tmc('激活')?.select(levelOf(refId) >= level ? 'yes' : 'no');
      else this.warn('找不到这个线，配错了？？', talent.id);
    });
  }

  private openTalent(_view: TalentView, _index: number, { talent }: Place): void {
    const { CtrlCommandCollege } = Game.CtrlMgr;
    if (isLocked(talent)) void CtrlCommandCollege!.showPanelCommandCollegeTalentShowLock(talent);
    else void CtrlCommandCollege!.showPanelCommandCollegeTalentLevelUp(talent);
  }

  // ---- What the player learns ----

  private get running(): CmdConductTalent | undefined {
    const { ModelCommandCollege } = Game.ModelMgr;
    const id = ModelCommandCollege.getTalentLevelUpIng()?.refId;
    // Looked up anew at each access, so callbacks that outlive a redraw still see the present
    // lesson.
    return id === undefined ? undefined : ModelCommandCollege.getCmdConductTalent(id);
  }

  private get learned(): ConductTalent | undefined {
    return this.running && Game.RefMgr.RefConductTalent.getData(this.running.refId);
  }

  private showRunning(): void {
    const { com, learned, running } = this;
    com.tmc('升级中').isOn = !!learned;
    if (learned && running) {
      showTalent(com.tm('组件_天赋'), learned);
      // The row holds the level reached so far, and the lesson leads to the one after it.
      com.tm('文本_名字').text = `${learned.name} Lv. ${running.level + 1}`;
      // The whole length of the lesson; tick subtracts what is left. From 1000 to 1300 the maximum
      // is 300, and with 120 left the bar stands at 180.
      com.tm('进度条').max = running.levelUpEndTime - running.levelUpStartTime;
    }
    // Also called when nothing is being learned; until then returns undefined.
    countdown(this, {
      until: () => this.running?.levelUpEndTime,
      tick: this.tick,
      ask: () => Game.ModelMgr.ModelCommandCollege.sendLevelUpOK(this.running?.refId),
    });
  }

  private tick(left: number): void {
    const { com } = this;
    com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(left);
    com.tm('进度条').value = com.tm('进度条').max - left;
  }

  private speedUp(): void {
    if (this.learned) void Game.CtrlMgr.CtrlCommandCollege!.showPanelCommandCollegeTalentLevelUp(this.learned);
  }

  // ---- Other offices ----

  private changeJob(): void {
    // An office without a former one, or without a row, passes 0.
    const former = Game.RefMgr.RefConductJob.getData(this.job)?.preJob ?? 0;
    void Game.CtrlMgr.CtrlCommandCollege!.showPanelCommandCollegeSelectType(former, true);
  }

  /** Whether the player has learned all that another office asks for. */
  private get canAdvance(): boolean {
    const { RefConductJob, RefConductTalent } = Game.RefMgr;
    // One office whose conditions are all met is enough. Those without conditions are left out
    // first, because every() is true for an empty list and would light the button at once. A
    // condition on a talent of another office counts as unmet.
    return RefConductJob.getTlRef().some(
      ({ data: { talent } }) =>
        talent.length > 0 &&
        talent.every(({ level, refId }) => {
          const needed = RefConductTalent.getData(refId, false);
          if (!needed) this.log('开启天赋配错了？？没有找到', refId);
          return needed?.job === this.job && levelOf(refId) >= level;
        }),
    );
  }

  private advance(): void {
    if (this.canAdvance) Game.showTipWait1();
    else Game.showTip(FW.G_W('基础天赋全部升级完后，可以进行转职'));
  }
}
