/*
 * Lists the tasks that bring badges and lets the player claim their rewards. `show` joins the
 * tasks of the reference table with what the server told, sorts them and keeps the result in
 * `tasks`. A claim is answered with a single changed task, so `onGetReward` puts it into the kept
 * list and runs `show` again.
 */
import type { CmdSacredAnimalDrawTaskInfoRspMsg, CmdTaskSacredAnimalDraw } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { NamedTask } from '../../script/ref/rows/tasks';
import type { ViewAt } from '../../uikit';
import { PanelBadges } from './PanelBadges';

/** What the player can do for badges each day. */
export class PanelSacredAnimalDrawTask extends PanelBadges {
  static override readonly __cname: string = 'PanelSacredAnimalDrawTask';

  private tasks: readonly CmdTaskSacredAnimalDraw[] = [];

  getPoolUrl() {
    return 'ui://activitySacredAnimalDraw/组件_活动_神兽拼图_获取弹药' as const;
  }

  protected show({ tlCmdTaskSacredAnimalDraw }: Pick<CmdSacredAnimalDrawTaskInfoRspMsg, 'tlCmdTaskSacredAnimalDraw'>): void {
    const { CtrlCommon } = Game.CtrlMgr;
    // The ids come from the reference table and not from the answer, so tasks of which the server
    // says nothing are asked for as well.
    const ids = Game.RefMgr.RefTaskSacredAnimalDraw.getTlRef().map(({ data }) => data.id);
    this.tasks = CtrlCommon.tasksOf(ids, tlCmdTaskSacredAnimalDraw).sort((a, b) => CtrlCommon.sortTaskByStatus(a, b));
    this.com
      .tm('list')
      .initVirtualList(this, this.renderTask)
      .keyedBy(({ refId }) => refId)(this.tasks);
  }

  private renderTask(
    _index: number,
    row: ViewAt<'ui://activitySacredAnimalDraw/组件_神兽拼图_任务'>,
    task: CmdTaskSacredAnimalDraw,
  ): void {
    const { CtrlCommon } = Game.CtrlMgr;
    const ref = Game.RefMgr.RefTaskSacredAnimalDraw.getData(task.refId)!;
    row.tm('组件_任务描述').text = ref.name;
    CtrlCommon.loadListItemReward(row, ref.rewards);
    CtrlCommon.loadTaskPrg(row, ref.completeCondition[0]?.number ?? 0, task);
    CtrlCommon.loadTaskStatus.call(this, row, task, ref);
  }

  onGoTo({ completeCondition }: NamedTask): void {
    void Game.CtrlMgr.CtrlCondition.onClickGo(this.className, completeCondition);
  }

  /**
   * The goods are shown even if the panel was closed while the answer was on its way; the list is
   * touched only while the panel still exists.
   */
  async onGetReward(refId: number): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdSacredAnimalDrawTaskRewardReqMsg', { refId });
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    if (this.isDestroyed()) return;
    const changed = answer.cmdTaskSacredAnimalDraw;
    // Of tasks 1, 2 and 3 a claim for 2 replaces the second and keeps the others. Going through
    // `show` also sorts the list by the new status.
    this.show({ tlCmdTaskSacredAnimalDraw: this.tasks.map((task) => (task.refId === refId ? changed : task)) });
  }
}
