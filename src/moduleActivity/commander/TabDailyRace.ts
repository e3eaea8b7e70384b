import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { CmdTaskStatusEnum } from '../../netProto/CmdInterface';
import type { CmdGoodsList, CmdTaskCommander, CmdTaskPlayerCommander } from '../../netProto/messages';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { Game } from '../../script/Game';
import type { GoodsList } from '../../script/ref/rows/goods';
import type { GradeReward, GradeTask, Theme } from '../../script/ref/rows/tasks';
import { countdown } from '../../script/utils/countdown';
import { DAY, midnight } from '../../script/utils/serverCalendar';
import type { ViewAt } from '../../uikit';
import { prizeFor, toldPlace } from './places';
import type { Places } from './places';

type Page = ViewAt<'ui://commander/组件_活动_最强指挥官'>;
type Row = ViewAt<'ui://commander/组件_最强指挥官_任务'>;

const { TaskStatus_complete: REACHED, TaskStatus_reward: REWARDED } = CmdTaskStatusEnum;

export type Task = CmdTaskCommander;
export type Own = CmdTaskPlayerCommander;

export interface Race {
  readonly own: Own;
  readonly tasks: readonly Task[];
  /** -1 without points. */
  readonly place: number;
}

interface Taken {
  readonly own: Own;
  readonly task: Task;
  readonly cmdGoodsList: CmdGoodsList;
}

/** Base of races that have a theme each day: points bring rewards, and so does the player's place at the end of the day. */
export abstract class TabDailyRace extends TabActivityBase {
  static override readonly __cname: string = 'TabDailyRace';

  private race: Race | undefined;

  protected abstract ask(): Promise<Race | undefined>;
  protected abstract take(refId: number): Promise<Taken | undefined>;
  protected abstract taskOf(refId: number): GradeTask | undefined;
  protected abstract rewardAt(level: number, grade: number): GradeReward | undefined;
  protected abstract readonly rewardLevels: readonly number[];
  protected abstract readonly places: readonly Places[];
  /** Of today, or of a task. */
  protected abstract themeOf(task?: GradeTask): Theme | undefined;
  protected abstract showRanks(): unknown;
  protected abstract showPrizes(): unknown;

  private get page(): Page {
    return this.com;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { page } = this;
    page.tm('按钮_排行榜').setClick(this, this.showRanks);
    page.tm('按钮_积分').setClick(this, this.showPoints);
    page.tm('按钮_积分').visible = false;
    page.tm('排名奖励详情', '按钮_确定').setClick(this, this.showPrizes);
    countdown(this, {
      until: () => midnight() + DAY,
      tick: (seconds) => (page.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
    });
  }

  override async updateView(): Promise<void> {
    const race = await this.ask();
    if (!race || this.isDestroyed()) return;
    this.race = race;
    this.showHead(race);
    this.showTasks(race);
  }

  private showHead({ own, place }: Race): void {
    const { page } = this;
    page.tm('文本_主题').fill({ count: this.themeOf()?.desc ?? '' });
    page.tm('文本_主题2').fill({ score: `${BigNumberUtil.shotNumber(own.point)} (${toldPlace(place)})` });
    page.tm('按钮_积分').visible = true;
    const prize = page.tm('排名奖励详情');
    const rewards = prizeFor(this.places, place);
    prize.tm('title').text = FW.G_W('今日排行榜：{0}', toldPlace(place));
    prize.tmc('未上榜').isOn = !rewards.length;
    prize.tm('list').greyed = place < 0;
    Game.CtrlMgr.CtrlCommon.loadListItemReward(prize, rewards);
  }

  private showTasks({ tasks }: Race): void {
    const known = tasks.filter(({ refId }) => this.taskOf(refId));
    this.page
      .tm('list')
      .initVirtualList(this, this.renderTask)
      .keyedBy(({ refId }) => refId)(known.toSorted(Game.CtrlMgr.CtrlCommon.sortTaskByStatus));
  }

  private renderTask(_index: number, row: Row, { cmdTaskStatusEnum: status, refId }: Task): void {
    const task = this.taskOf(refId)!;
    const { level, point } = this.race!.own;
    const goal = task.completeCondition[0]!.number;
    row.tm('文本_登入').text = task.name;
    row.tmc('领取状态').selectedPage = status === REWARDED ? '已领取' : status === REACHED ? '领取' : '未完成';
    const reached = status === REACHED || status === REWARDED ? goal : point;
    row.tm('文本_进阶').text = `${BigNumberUtil.shotNumber(reached)}/${BigNumberUtil.shotNumber(goal)}`;
    row.tm('按钮_领取').setClick(this, this.onClickTake, [refId]);
    row.tm('按钮_前往').setClick(this, this.clickGoTo, [task]);
    Game.CtrlMgr.CtrlCommon.loadListItemReward(row, this.rewardsFor(level, task.grade));
  }

  /** Whoever is above all levels of the table gets what its highest one does. */
  private rewardsFor(level: number, grade: number): GoodsList {
    const row = this.rewardAt(Math.min(level, Math.max(...this.rewardLevels)), grade);
    const isWar = Game.ModelMgr.ModelCrossService.checkIsOpen();
    return [...(row?.reward ?? []), ...((isWar && row?.extraReward) || [])];
  }

  private clickGoTo(task: GradeTask): void {
    const condition = this.themeOf(task)?.completeCondition;
    if (condition) void Game.CtrlMgr.CtrlCondition.onClickGo(undefined, condition);
  }

  private async onClickTake(refId: number): Promise<void> {
    const taken = await this.take(refId);
    if (!taken || !this.race || this.isDestroyed()) return;
    const tasks = this.race.tasks.map((task) => (task.refId === taken.task.refId ? taken.task : task));
    this.race = { ...this.race, own: taken.own, tasks };
    this.showTasks(this.race);
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(taken.cmdGoodsList.tlCmdGoods);
  }

  private async showPoints(): Promise<void> {
    const words = `${this.themeOf()?.desc ?? ''}: ${this.race?.own.point ?? 0}`;
    await (await Game.CtrlMgr.getCtrlActivity())?.showCommanderResTipsPanel(this.page.tm('按钮_积分'), words);
  }
}
