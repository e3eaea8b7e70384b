import { CmdTaskStatusEnum } from '../../netProto/CmdInterface';
import type { CmdTaskToken } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import type { NamedTask } from '../../script/ref/rows/tasks';
import { sortBy } from '../../script/utils/sortBy';
import type { ShowRows, ViewAt } from '../../uikit';
import { showChallenge } from './challenges';

interface Shown {
  readonly ref: NamedTask;
  readonly task: CmdTaskToken;
}

/** Tasks of the day for the season pass, which a window with tabs may have. */
export class TabTaskTokenChallenge extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabTaskTokenChallenge';

  private tasks: readonly CmdTaskToken[] = [];
  private showTasks!: ShowRows<Shown>;

  getPoolUrl() {
    return 'ui://permit/组件_挑战通信证_分页_挑战' as const;
  }

  init(): void {
    this.showTasks = this.com
      .tm('list')
      .initVirtualList(this, this.renderListItem)
      .keyedBy(({ ref }) => ref.id);
    Game.addListener(EventCenterEventType.theNextDay, this, this.request);
    void this.request();
  }

  override becomeTop(opened: boolean): void {
    if (!opened) void this.updateView();
  }

  private async request(): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdTaskTokenInfoReqMsg', {}, this);
    if (!answer) return;
    this.tasks = answer.tlCmdTaskToken;
    await this.updateView();
  }

  private async updateView(): Promise<void> {
    const shown: Shown[] = [];
    for (const { data: ref } of Game.RefMgr.RefTaskToken.getTlRef()) {
      const task = this.tasks.find(({ refId }) => refId === ref.id);
      if (task && !(await Game.CtrlMgr.CtrlCondition.isTaskLimit(ref.completeCondition))) shown.push({ ref, task });
    }
    if (this.isDestroyed()) return;
    const isAhead = ({ cmdTaskStatusEnum }: CmdTaskToken): boolean =>
      cmdTaskStatusEnum === CmdTaskStatusEnum.TaskStatus_uncomplete;
    this.showTasks(sortBy(shown, ({ ref, task }) => [isAhead(task) ? 0 : 1, ref.id]));
  }

  private renderListItem(_index: number, row: ViewAt<'ui://permit/组件_挑战_行'>, { ref, task }: Shown): void {
    showChallenge(row, ref, task, (refId) => this.takeReward(refId));
  }

  private async takeReward(refId: number): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdTaskTokenTakeRewardReqMsg', { refId }, this);
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    this.tasks = [...this.tasks.filter((task) => task.refId !== refId), answer.cmdTaskToken, ...answer.tlCmdTaskToken];
    await this.updateView();
  }
}
