/*
 * Shows the daily tasks with their multiplied rewards, and the chests for the number completed.
 * request loads the whole state, after which each action sends its own message and feeds the
 * answer back through update, which swaps the one task, sorts the list again and redraws the
 * chests if the answer brought the day along. Claiming a chest skips update and redraws only the
 * day.
 */
import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { CmdTaskStatusEnum } from '../../netProto/CmdInterface';
import type { CmdTaskDaily, CmdTaskPlayerDaily } from '../../netProto/messages';
import { showRewards } from '../../script/controller/common/rows/goods';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { sortBy } from '../../script/utils/sortBy';
import type { ShowRows, ViewAt } from '../../uikit';
import { CHESTS, DayTab } from './DayTab';
import type { ChestNumber } from './DayTab';
import { pageOf } from './rows';

const { TaskStatus_complete: COMPLETE } = CmdTaskStatusEnum;

/** As good as it gets: such a task isn't dealt anew but can be finished at once. */
const BEST = 5;

/** Tasks of the day for everybody. */
export class TabDailyTask extends DayTab<CmdTaskDaily> {
  static override readonly __cname: string = 'TabDailyTask';

  protected readonly shareId = 701_015;
  private showTasks!: ShowRows<CmdTaskDaily>;

  getPoolUrl() {
    return 'ui://task/组件_任务_每日任务' as const;
  }

  override init(): void {
    this.showTasks = this.com
      .tm('列表_任务')
      .initVirtualList(this, this.renderListItem)
      .keyedBy(({ refId }) => refId);
    super.init();
  }

  protected async request(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdTaskDailyInfoReqMsg', {}, this);
    if (!answer) return;
    this.tasks = answer.tlCmdTaskDaily;
    this.showRest(answer.refreshTimes);
    this.updateTasks();
    this.updateDay(answer.cmdTaskPlayerDaily);
  }

  // ---- Tasks ----

  private updateTasks(): void {
    // False becomes 0, so tasks ready to be claimed lead. All others, open or already claimed,
    // follow together in the server's order.
    this.showTasks(sortBy([...this.tasks], ({ cmdTaskStatusEnum, order }) => [Number(cmdTaskStatusEnum !== COMPLETE), order]));
  }

  private renderListItem(_index: number, item: ViewAt<'ui://task/组件_任务_每日任务行'>, task: CmdTaskDaily): void {
    const { refId, rewardRatio } = task;
    const row = Game.RefMgr.RefDailTask.getData(refId);
    if (!row) return;
    const { level = 1 } = Game.ModelMgr.ModelPlayer.getCmdPlayer() ?? {};
    // What a task pays depends on the player's level, not on the task; a level without a row shows
    // no rewards.
    const rewards = Game.RefMgr.RefDailTaskRewrads.getData(level)?.rewards ?? [];
    this.showTask(item, task, row, rewardRatio);
    // A ratio of 5 or more is yellow, 2 to 4 green, and 1 has no colour.
    item.tmc('倍数底').selectedPage = rewardRatio >= BEST ? '黄' : rewardRatio > 1 ? '绿' : '无';
    item.tm('装载器_奖励').url = RefGame.urlOf(row.icon);
    // Builds new objects, because the rewards belong to the table and multiplying them in place
    // would raise them again with each drawing. At a ratio of 3, 200 becomes 600.
    const multiplied = rewards.map((each) => ({
      refId: each.refId,
      number: Number(BigNumberUtil.multipliedBy(each.number, rewardRatio)),
    }));
    showRewards(item, '奖励列表', multiplied);
  }

  protected async onGotRewards(refId: number): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdTaskDailyTakeRewardReqMsg', { refId });
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    if (!this.destroyed) this.update(answer.cmdTaskDaily, answer.cmdTaskPlayerDaily);
  }

  protected async onClickFresh({ refId, rewardRatio }: CmdTaskDaily): Promise<void> {
    // Below BEST the click deals the task anew at once. At exactly 5 it offers to finish the task
    // for diamonds instead, and nothing is sent until the player agrees.
    if (rewardRatio !== BEST) return this.onFresh(refId);
    await Game.CtrlMgr.CtrlTip.showPanelTip2({
      tip: FW.G_W('5倍奖励任务，是否立即完成？'),
      typeButton: 5,
      typeTip: 0,
      leftLabel: FW.G_W('立即完成'),
      consumeLeft: 'diamond',
      leftConsume: Game.RefMgr.RefTaskConfig.setting('refreshConsume') ?? 0,
      callbackLeft: () => this.onGotRewardsByDiamond(refId),
      callbackCallerLeft: this,
    });
  }

  private async onGotRewardsByDiamond(refId: number): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdTaskDailyCompleteImmediatelyReqMsg', { refId }, this);
    // No day is handed on here, so update changes the list alone: the chests stay as they are and
    // no event goes out. The reward is still to be claimed through onGotRewards.
    if (answer) this.update(answer.cmdTaskDaily);
  }

  /** With the last free one all others get their price. */
  private async onFresh(refId: number): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdTaskDailyRefreshReqMsg', { refId }, this);
    if (!answer) return;
    this.showRest(answer.refreshTimes);
    this.update(answer.cmdTaskDaily, answer.cmdTaskPlayerDaily);
  }

  private update(task: CmdTaskDaily, day?: CmdTaskPlayerDaily): void {
    this.replace(task);
    this.updateTasks();
    // Listeners of the event get the day as its content, so without one there is nothing to tell
    // them.
    if (!day) return;
    this.updateDay(day);
    Game.dispatchEvent(EventCenterEventType.updateDailyTask, day);
  }

  // ---- The day ----

  private updateDay({ completeNumber, tlCmdTaskDailyCompleteNumber: reached }: CmdTaskPlayerDaily): void {
    for (const n of CHESTS) {
      // The server's list starts at 0 and the chests at 1: chest 3 is found at index 2. A missing
      // entry means that the chest isn't reached yet, and a click then shows its contents,
      // provided the table has a row for it.
      const status = reached[n - 1]?.cmdTaskStatusEnum;
      const chest = Game.RefMgr.RefTaskPlayerDaily.getData(n, false);
      if (status === undefined) this.showChest(n, '未完成', () => chest && Game.CtrlMgr.CtrlTask!.showPanelTaskBoxReward(chest));
      else this.showChest(n, pageOf(status), () => this.onGotBoxRewards(n, status));
    }
    this.showDay(completeNumber, Game.RefMgr.RefTaskConfig.setting('completeNumberLimit') ?? 0);
  }

  private async onGotBoxRewards(refId: ChestNumber, status: CmdTaskStatusEnum): Promise<void> {
    // The status is the one the chest was last drawn with. Anything but COMPLETE ends in a tip
    // without asking the server; a successful claim redraws the chests, which gives each click its
    // new status.
    if (status !== COMPLETE) return Game.showTip(pageOf(status) === '已领取' ? FW.G_W('已经领取') : FW.G_W('暂未达到目标'));
    const answer = await Game.AppNetwork.send('CmdTaskDailyCompleteNumberRewardReqMsg', { refId });
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    if (!this.destroyed) this.updateDay(answer.cmdTaskPlayerDaily);
  }
}
