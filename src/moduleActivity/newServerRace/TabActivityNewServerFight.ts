/*
 * Fits the new server's race into the daily race that TabDailyRace runs. ask and take send the
 * requests and rename the server's fields to own, tasks, place and task; the remaining methods
 * look up rows in the RefTaskPrepare tables or open panels. theme is the one piece of state kept
 * here: ask sets it from the answer, and themeOf falls back on it when no task is given.
 */
import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { PanelShowHelp } from '../../script/controller/tip/help/PanelShowHelp';
import { Game } from '../../script/Game';
import type { GradeTask } from '../../script/ref/rows/tasks';
import { toldRewards } from '../commander/places';
import { TabDailyRace } from '../commander/TabDailyRace';

/** The race of those who begin on a new server. */
export class TabActivityNewServerFight extends TabDailyRace {
  static override readonly __cname: string = 'TabActivityNewServerFight';

  /** The server decides it, and tells it by the day's tasks. */
  private theme = 1;

  getPoolUrl() {
    return 'ui://newServerFight/组件_活动_新区备战' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { RefHelp, RefTaskPrepareConfig } = Game.RefMgr;
    const help = RefHelp.getData('xinqubeizhan')?.text ?? '';
    this.com
      .tm('按钮_通用_问号')
      .setClick(this, opens(PanelShowHelp), [{ help, title: RefTaskPrepareConfig.setting('titleHelp') }]);
  }

  /**
   * Once the race is over the page leaves and asks the server for nothing.
   */
  override async updateView(): Promise<void> {
    if (Game.ModelMgr.ModelActivity.checkActivityNewServerFight()) await super.updateView();
    else this.leaveAsOver();
  }

  protected async ask() {
    const answer = await Game.AppNetwork.send('CmdTaskPrepareInfoReqMsg', {}, this);
    // The page may have closed while the answer was on its way, and showPeriod would then draw on
    // a destroyed component.
    if (!answer || this.isDestroyed()) return undefined;
    const { cmdTaskPlayerPrepare: own, endTime, myIndex: place, startTime, tlCmdTaskPrepare: tasks } = answer;
    // The first task speaks for the whole day. With no tasks, or a task that has no row, the theme
    // is 1.
    this.theme = Game.RefMgr.RefTaskPrepare.getData(tasks[0]?.refId ?? 0, false)?.type ?? 1;
    this.showPeriod({ startTime, endTime });
    return { own, tasks, place };
  }

  protected async take(refId: number) {
    const answer = await Game.AppNetwork.send('CmdTaskPrepareTakeRewardReqMsg', { refId }, this);
    // A failed request is passed on as it is; otherwise the answer keeps its fields and gains own
    // and task beside them.
    return answer && { ...answer, own: answer.cmdTaskPlayerPrepare, task: answer.cmdTaskPrepare };
  }

  protected taskOf(refId: number) {
    return Game.RefMgr.RefTaskPrepare.getData(refId);
  }

  protected themeOf(task?: GradeTask) {
    // A given task decides by its own type, even where that differs from the day's theme.
    const type = task ? Game.RefMgr.RefTaskPrepare.getData(task.id)!.type : this.theme;
    return Game.RefMgr.RefTaskPrepareType.getData(type);
  }

  protected get rewardLevels() {
    return Game.RefMgr.RefTaskPrepareReward.getTlRef().map(({ data }) => data.level);
  }

  /**
   * Rows are keyed by level and grade together, so both are needed to find one.
   */
  protected rewardAt(level: number, grade: number) {
    return Game.RefMgr.RefTaskPrepareReward.getData({ level, grade });
  }

  protected get places() {
    return Game.RefMgr.RefTaskPrepareDailyRank.getTlRef().map(({ data }) => data);
  }

  protected async showRanks(): Promise<void> {
    // The opener is declared on CtrlActivity by openers.ts beside this file. If the controller
    // can't be had, nothing opens.
    await (await Game.CtrlMgr.getCtrlActivity())?.showPanelActivityNewServerFightRank();
  }

  protected showPrizes(): void {
    void Game.CtrlMgr.CtrlCommon.showPanelRewardList({ title: FW.G_W('奖励预览'), tlRewards: toldRewards(this.places) });
  }
}
