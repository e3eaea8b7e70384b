/*
 * Shows the rank tasks of the day, the chests earned by points, and how near the next promotion
 * is. request fetches everything and passes it to updateTasks for the list and updateDay for the
 * chests; updateDay in turn starts updatePoint for the promotion's red dot. Claiming a task puts
 * the answer's task and day through the same methods, a chest only its day, while a refreshed task
 * leads to a whole new request. Methods that go on after a wait check that the tab still exists
 * before they touch its view.
 */
import { FW } from '../../framework/FW';
import { CmdTaskStatusEnum } from '../../netProto/CmdInterface';
import type { CmdTaskCaptain, CmdTaskPlayerCaptain } from '../../netProto/messages';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { sortBy } from '../../script/utils/sortBy';
import type { Loader, ShowRows, ViewAt } from '../../uikit';
import { colorOf, countStripes, HIGHEST, rankAt } from './armyRanks';
import { CHESTS, DayTab } from './DayTab';
import type { ChestNumber } from './DayTab';

const { TaskStatus_complete: COMPLETE, TaskStatus_reward: REWARDED, TaskStatus_uncomplete: OPEN } = CmdTaskStatusEnum;
/** What waits for the player first. */
const ORDER = [COMPLETE, OPEN, REWARDED];

/** Kind of tasks that only a contest counts. */
const COMMANDER = 10_029;

/** What a soldier of the player's rank does in a day. */
export class TabArmyRankTask extends DayTab<CmdTaskCaptain> {
  static override readonly __cname: string = 'TabArmyRankTask';

  protected readonly shareId = 1_601_015;
  private showTasks!: ShowRows<CmdTaskCaptain>;

  getPoolUrl() {
    return 'ui://taskArmyRank/组件_任务_军衔任务' as const;
  }

  override init(): void {
    const { com } = this;
    this.showTasks = com
      .tm('列表_任务')
      .initVirtualList(this, this.renderListItem)
      .keyedBy(({ refId }) => refId);
    com.tm('按钮_晋升').setClick(this, () => Game.CtrlMgr.CtrlTask!.showPanelArmyRankUp());
    com.tm('按钮_军功商店').setClick(this, async () => (await Game.CtrlMgr.getCtrlShopl())?.showPanelShop('TabCaptainShop'));
    super.init();
  }

  override becomeTop(opened: boolean): void {
    // The rank may have risen in a panel that lay on top, and request reads rank and tasks anew.
    if (!opened) void this.request();
  }

  /** Whoever sees his tasks already may go on meanwhile. */
  protected async request(): Promise<void> {
    const { AppNetwork } = Game;
    const answer = this.tasks.length
      ? await AppNetwork.sendQuiet('CmdTaskCaptainInfoReqMsg', {}, this)
      : await AppNetwork.send('CmdTaskCaptainInfoReqMsg', {}, this);
    if (!answer) return;
    const { com } = this;
    const rank = rankAt();
    this.tasks = answer.tlCmdTaskCaptain;
    com.tm('文本_钻石').text = Game.ModelMgr.ModelPlayer.getCmdPlayer()?.diamond ?? 0;
    // No row one step up means there is nothing left to rise to.
    com.tmc('最高军衔').isOn = !rankAt(1);
    com.tm('文本_名称').text = rank?.captain ?? '';
    com.tm('军衔icon').url = RefGame.urlOf(rank?.icon);
    this.showRest(answer.refreshTimes);
    this.updateTasks();
    this.updateDay(answer.cmdTaskPlayerCaptain);
  }

  // ---- Tasks ----

  private updateTasks(): void {
    const { RefTaskCaptain } = Game.RefMgr;
    // Without this function unlocked, tasks whose first condition is of the COMMANDER kind are
    // left out of the list. They stay in this.tasks, so a later call can bring them in.
    const knowsCommander = Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('task_commander');
    const tasks = this.tasks.filter(
      ({ refId }) => knowsCommander || RefTaskCaptain.getData(refId)?.completeCondition[0]?.type !== COMMANDER,
    );
    // A sort of 0 counts like a missing one: Infinity puts the task behind the others of its
    // status. Status weighs more than place, so a complete task with sort 9 still precedes an open
    // one with sort 1.
    const placeOf = (refId: number): number => RefTaskCaptain.getData(refId)?.sort || Infinity;
    this.showTasks(sortBy(tasks, (task) => [ORDER.indexOf(task.cmdTaskStatusEnum), placeOf(task.refId), task.refId]));
  }

  private renderListItem(_index: number, item: ViewAt<'ui://taskArmyRank/组件_任务_军衔任务行'>, task: CmdTaskCaptain): void {
    const row = Game.RefMgr.RefTaskCaptain.getData(task.refId);
    const rate = Game.RefMgr.RefTaskCaptainRate.getData(task.rateId);
    if (!row || !rate) return;
    // Colours and stars end at HIGHEST, which is 6: a rate of 8 looks like 6 and takes index 5.
    // showTask gets the full rate.
    const look = Math.min(rate.rate, HIGHEST);
    this.showTask(item, task, row, rate.rate);
    item.tmc('倍数底').selectedIndex = look - 1;
    item.tm('文本_任务要求').color = colorOf(look);
    item.tm('组件_星级').tmc('星级').select(String(look));
    item.tm('装载器_奖励').url = RefGame.urlOf(rate.boxIcon);
    item.tm('装载器_奖励').setClick(this, this.onClickItem, [item.tm('装载器_奖励'), task.rateId]);
  }

  private onClickItem(chest: Loader, rateId: number): void {
    const { x, y } = chest.localToGlobal();
    // The chest's rectangle in global coordinates, which the floating card takes as its target: a
    // chest at x 100 that is 80 wide spans 100 to 180.
    const target = { minX: x, minY: y, maxX: x + chest.width, maxY: y + chest.height };
    void Game.CtrlMgr.CtrlTask!.showPanelTaskRateInfo({ ...target, rateId });
  }

  protected async onGotRewards(refId: number): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdTaskCaptainTakeRewardReqMsg', { refId });
    if (!answer) return;
    // The event and the reward panel come before the check for destroyed, because they concern the
    // player even if he has left this tab. Only the redrawing below needs it alive.
    Game.dispatchEvent(EventCenterEventType.updateDailyTask, answer.cmdTaskPlayerCaptain);
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    if (this.destroyed) return;
    this.replace(answer.cmdTaskCaptain);
    this.updateTasks();
    this.updateDay(answer.cmdTaskPlayerCaptain);
  }

  /** One that pays as much as the player's rank allows isn't given away without a question. */
  protected async onClickFresh({ rateId, refId }: CmdTaskCaptain): Promise<void> {
    const rateOf = (id: number): number => Game.RefMgr.RefTaskCaptainRate.getData(id)?.rate ?? 0;
    // The keys of randomRate are ids, not rates, so each is looked up first: ids that stand for
    // rates 1, 3 and 5 give 5. Weights play no part. Without any ids Math.max returns -Infinity,
    // and each refresh is then asked about.
    const best = Math.max(...Object.keys(rankAt()?.randomRate ?? {}).map((id) => rateOf(Number(id))));
    const refresh = async (): Promise<void> => {
      // The answer to the refresh is used only as a sign of success; the new task comes with the
      // full request that follows.
      if (await Game.AppNetwork.send('CmdTaskCaptainRefreshReqMsg', { refId }, this)) await this.request();
    };
    if (rateOf(rateId) < best) await refresh();
    else
      await Game.CtrlMgr.CtrlTip.showPanelTip({
        tip: FW.G_W('当前是最高任务奖励倍数，确定刷新吗？'),
        isDouble: true,
        rightCallback: refresh,
      });
  }

  // ---- The day ----

  private updateDay(day: CmdTaskPlayerCaptain): void {
    const { com } = this;
    const { point, tlRewardList } = day;
    for (const n of CHESTS) {
      // CHESTS numbers double as row ids here and as the ids in tlRewardList. A chest without a
      // row is left as it is.
      const chest = Game.RefMgr.RefTaskPlayerCaptain.getData(n, false);
      if (!chest) continue;
      com.tm(`文本_宝箱${n}`).text = chest.needPoint;
      // Points are compared first, then what was taken. For a chest that needs 40, a player with
      // 30 sees its contents; with 40 he claims it, or is told that he already has.
      if (point < chest.needPoint) this.showChest(n, '未完成', () => Game.CtrlMgr.CtrlTask!.showPanelTaskBoxReward(chest));
      else if (tlRewardList.includes(n)) this.showChest(n, '已领取', () => Game.showTip(FW.G_W('已经领取')));
      else this.showChest(n, '已完成', () => this.onGotBoxRewards(n));
    }
    // The last chest's demand serves as the goal of the whole day.
    this.showDay(point, Game.RefMgr.RefTaskPlayerCaptain.getData(CHESTS.length, false)?.needPoint ?? 0);
    void this.updatePoint(day);
  }

  private async onGotBoxRewards(refId: ChestNumber): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdTaskCaptainCompleteNumberRewardReqMsg', { refId });
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    if (!this.destroyed) this.updateDay(answer.cmdTaskPlayerCaptain);
  }

  /** What the player has for his next rank. */
  private async updatePoint({ completeNumberByCaptain }: CmdTaskPlayerCaptain): Promise<void> {
    const stripes = await countStripes();
    // The stripes come from a cache that has to be awaited, and the tab may have been closed
    // meanwhile.
    if (this.destroyed) return;
    const next = rankAt(1);
    this.com.tm('文本_战功').text = stripes;
    // Both demands must be met, tasks done at this rank and stripes. At the highest rank next is
    // undefined, so the dot stays hidden.
    const isReady = !!next && completeNumberByCaptain >= next.condition.completeNum && stripes >= next.consume[0]!.number;
    this.com.tmc('晋升红点').selectedPage = isReady ? '显示' : '隐藏';
  }
}
