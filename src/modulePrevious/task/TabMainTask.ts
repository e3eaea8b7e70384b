/*
 * Lists the main tasks in the order ModelTask gives them, each with its progress, its first
 * reward, and a way to go there or claim it. The list follows the CmdTask cache: updateView runs
 * on entering the tab and on each change of that cache. Claiming therefore doesn't touch the list
 * itself.
 */
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { CmdTaskStatusEnum } from '../../netProto/CmdInterface';
import type { CmdTask } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { Task } from '../../script/ref/rows/tasks';
import type { ShowRows, ViewAt } from '../../uikit';
import { pageOf, pointOn, progressOf } from './rows';

/** Tasks that come one after the other, whatever the era. */
export class TabMainTask extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabMainTask';

  private showTasks!: ShowRows<CmdTask>;

  getPoolUrl() {
    return 'ui://taskMain/组件_任务_主线任务' as const;
  }

  init(): void {
    this.showTasks = this.com
      .tm('列表_任务')
      .initVirtualList(this, this.renderListItem)
      .keyedBy(({ refId }) => refId);
    // This is what brings later changes into the list; onClickGot relies on it, as it neither
    // stores its answer nor redraws.
    GameCacheMgr.instance.getCache('CmdTask').eventProxy.addListener(EventType.onChange, this, this.updateView);
  }

  override enter(): void {
    this.updateView();
  }

  private updateView(): void {
    const tasks = Game.ModelMgr.ModelTask.getSortMainTask();
    this.showTasks(tasks);
    this.com.tmc('空').isOn = !tasks.length;
  }

  private renderListItem(_index: number, item: ViewAt<'ui://taskMain/组件_任务_主线任务行'>, task: CmdTask): void {
    const { cmdTaskStatusEnum, refId } = task;
    const row = Game.RefMgr.RefMainTask.getData(refId);
    if (!row) return;
    // Only the first reward is shown. If a task has none, the amount is blanked, since a list item
    // may be used again for another task.
    const [reward] = row.rewards;
    item.tmc('任务状态').selectedPage = pageOf(cmdTaskStatusEnum);
    item.tm('文本_任务要求').text = `${progressOf(task, row)} ${row.detail}`;
    item.tm('装载器_奖励').url = RefGame.urlOf(row.icon);
    if (reward) item.tm('组件_奖励').updateByRefId(reward.refId);
    item.tm('文本_奖励数量').text = reward ? BigNumberUtil.shotNumber(reward.number) : '';
    item.tm('按钮_前往').setClick(this, this.clockGoTo, [task, row]);
    item.tm('按钮_领取').setClick(this, this.onClickGot, [refId]);
    // This button does whatever the status calls for: it claims a complete task and leads to the
    // goal of any other. The status is fixed at drawing time, so a changed task has to be drawn
    // again to get the right click.
    if (cmdTaskStatusEnum === CmdTaskStatusEnum.TaskStatus_complete)
      item.tm('按钮_点击').setClick(this, this.onClickGot, [refId]);
    else item.tm('按钮_点击').setClick(this, this.clockGoTo, [task, row]);
  }

  private clockGoTo(task: CmdTask, row: Task): void {
    // What is still missing is worked out at the click, from the task and row the item was drawn
    // with, and the goals found there decide where to go.
    void Game.CtrlMgr.CtrlCondition.onClickGo('PanelTask', Game.ModelMgr.ModelTask.getMissing(task, row).goals);
  }

  private async onClickGot(refId: number): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdTaskTakeRewardReqMsg', { refId });
    // Without an answer nothing happens, and the task remains in the list to be claimed again.
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    pointOn();
  }
}
