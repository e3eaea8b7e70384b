/*
 * Shows an activity's tasks as one list and lets the player go to where a task is done or claim
 * what it brings. What `load` gives is kept in `tasks`; `show` joins its rows with the states by
 * id, sorts them and draws them. `claim` puts the state from the answer of `take` in place of the
 * old one and draws again from `tasks`, with no second load. Paying tasks differ in whether they
 * are listed, in the unit of their numbers and in where `goTo` leads.
 */
import { FW } from '../../../framework/FW';
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import { CmdTaskStatusEnum } from '../../../netProto/CmdInterface';
import type { CmdActivityTask, CmdActivityTime, CmdGoodsList } from '../../../netProto/messages';
import type { ViewAt } from '../../../uikit';
import { Game } from '../../Game';
import type { NamedTask } from '../../ref/rows/tasks';
import { TabActivityBase } from './TabActivityBase';

/** All pages that `taskPage` makes are alike to code. */
type Page = ViewAt<'ui://activityChristmas/组件_圣诞活动_圣诞任务'>;

/**
 * `complete` means done with the reward still waiting; `reward` means already claimed.
 */
const { TaskStatus_complete: WAITS, TaskStatus_reward: TAKEN, TaskStatus_uncomplete: OPEN } = CmdTaskStatusEnum;
/** Asks for purchases, which the server counts in diamonds. */
const PAYING = 'recharge_today_number_status';

/** Those without a place stand by their ids. */
type FestivalTask = NamedTask & { readonly sort?: number };

interface Tasks {
  readonly rows: readonly FestivalTask[];
  readonly states: readonly CmdActivityTask[];
}

/**
 * Goes by the first condition alone; a task without conditions isn't paying.
 */
const isPaying = ({ completeCondition: [condition] }: NamedTask): boolean =>
  !!condition && Game.RefMgr.RefCondition.getData(condition.type, false)?.key === PAYING;

/** Base of pages with tasks of an activity. Those of which the server tells nothing haven't been begun. */
export abstract class TabFestivalTasks extends TabActivityBase {
  static override readonly __cname: string = 'TabFestivalTasks';

  protected abstract load(): Promise<Tasks | undefined>;
  /** Not in the page's name: what it brings is shown even if the player has left. */
  protected abstract take(
    refId: number,
  ): Promise<{ readonly cmdActivityTask: CmdActivityTask; readonly cmdGoodsList: CmdGoodsList } | undefined>;

  private tasks: Tasks = { rows: [], states: [] };

  /** To the day on which they end, which may come before that of the activity. */
  protected override showPeriod(time: CmdActivityTime | undefined): void {
    super.showPeriod(time && { ...time, endTime: this.endTime ?? time.endTime });
  }

  override async updateView(): Promise<void> {
    const tasks = await this.load();
    if (!tasks || this.isDestroyed()) return;
    this.tasks = tasks;
    this.show();
  }

  private show(): void {
    const { rows, states } = this.tasks;
    const known = new Map(states.map((state) => [state.refId, state]));
    const tasks = rows
      .filter((task) => Game.AppSdk.isShowPayBtn() || !isPaying(task))
      .map((task) => {
        // A task without a state becomes open with nothing done, so it is still listed.
        const { cmdTaskStatusEnum = OPEN, tlCmdTaskCondition = [] } = known.get(task.id) ?? {};
        // Here `refId` is the place, not the task's id: sort 2 with id 900 gives 2. Keys and
        // claims therefore take the id from `task`.
        return { task, refId: task.sort ?? task.id, cmdTaskStatusEnum, done: Number(tlCmdTaskCondition[0]?.number ?? 0) };
      })
      .toSorted((a, b) => Game.CtrlMgr.CtrlCommon.sortTaskByStatus(a, b));
    (this.com as Page)
      .tm('list')
      .initVirtualList(this, this.renderTask)
      .keyedBy(({ task }) => task.id)(tasks);
  }

  private renderTask(
    _index: number,
    row: ViewAt<'ui://common/组件_通用_节日任务'>,
    { cmdTaskStatusEnum: status, done, task }: { task: NamedTask; cmdTaskStatusEnum: CmdTaskStatusEnum; done: number },
  ): void {
    const { completeCondition, id, name, rewards } = task;
    const worth = isPaying(task) ? (Game.RefMgr.RefGameConfig.setting('diamondExchangeRate') ?? 1) : 1;
    const target = completeCondition[0]?.number ?? 0;
    // Paying tasks count diamonds, so both numbers are divided by the rate: at a rate of 10, 300
    // of 600 reads 30/60. Once a task isn't open, the target stands for both, whatever count came
    // with it.
    const [reached, wanted] = [status === OPEN ? done : target, target].map((n) => BigNumberUtil.shotNumber(n / worth));
    row.tmc('领取状态').selectedPage = status === WAITS ? '领取' : status === TAKEN ? '已领取' : '未完成';
    row.tm('文本_登入').text = name;
    row.tm('文本_条件').text = `${reached}/${wanted}`;
    Game.CtrlMgr.CtrlCommon.loadListItemReward(row, rewards);
    // Bound at each drawing, since a virtual list reuses its row views for other tasks.
    row.tm('按钮_前往').setClick(this, this.goTo, [task]);
    row.tm('按钮_领取').setClick(this, this.claim, [id]);
  }

  private async goTo(task: NamedTask): Promise<void> {
    if (this.isOver) return Game.showTip(FW.G_W('活动已过期'));
    if (isPaying(task)) await (await Game.CtrlMgr.getCtrlShopl())?.showPanelShop('TabDiamondShop');
    else await Game.CtrlMgr.CtrlCondition.onClickGo('PanelActivity', task.completeCondition);
  }

  private async claim(refId: number): Promise<void> {
    if (this.isOver) return Game.showTip(FW.G_W('活动已过期'));
    const answer = await this.take(refId);
    if (!answer) return;
    // Not awaited, so the list is redrawn without waiting for the panel.
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    if (this.isDestroyed()) return;
    // Read after the wait, so that tasks loaded meanwhile aren't replaced by older ones.
    const { rows, states } = this.tasks;
    this.tasks = { rows, states: states.map((state) => (state.refId === refId ? answer.cmdActivityTask : state)) };
    this.show();
  }
}
