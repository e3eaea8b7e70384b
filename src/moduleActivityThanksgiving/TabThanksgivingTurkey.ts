/*
 * Lets the player roast turkeys for tickets, collect rewards of tasks and open chests by the
 * points gathered. The page keeps two things: the tables of the activity and the feast, which is
 * the server's state. load sets both and calls show for tasks and tickets, after which updateView
 * draws the chests. Roasting and opening a chest patch the feast from the answer and redraw both
 * parts, while claiming a task loads everything anew.
 */
import { storage } from '../engine';
import { FW } from '../framework/FW';
import { TimeUtil } from '../framework/utils/TimeUtil';
import { CmdTaskStatusEnum } from '../netProto/CmdInterface';
import type { CmdActivityTask, CmdActivityThanksgivingTurkeyInfoRspMsg, CmdActivityTime } from '../netProto/messages';
import type { Exchange } from '../script/controller/ActivityCommon/exchanges';
import type { HubButton } from '../script/controller/ActivityCommon/hubButtons';
import { showChestStep } from '../script/controller/ActivityCommon/chestSteps';
import { TabActivityBase } from '../script/controller/ActivityCommon/TabActivityBase';
import { Game } from '../script/Game';
import type { RefActivityData } from '../script/model/activity/RefActivityData';
import type { GoodsList } from '../script/ref/rows/goods';
import type { NamedTask } from '../script/ref/rows/tasks';
import type { ViewAt } from '../uikit';

interface FeastChest {
  readonly id: number;
  /** Points of all turkeys together. */
  readonly needPoint: number;
  readonly reward: GoodsList;
}

const TABLES = ['thanksgivingTask', 'thanksgivingTurkey', 'thanksgivingExchange'];
/** Of the row with what a turkey costs, and what the server counts it by. */
const OVEN = 1;
/** Whether all tickets are used at once, on this device. */
const ALL_AT_ONCE = 'onceCookTurkey';

/**
 * WAITS means done with the reward still to be claimed, TAKEN that it has been claimed, and OPEN
 * that the goal is not reached. Chests and tasks share these states.
 */
const { TaskStatus_complete: WAITS, TaskStatus_reward: TAKEN, TaskStatus_uncomplete: OPEN } = CmdTaskStatusEnum;
const PAGES = { [OPEN]: '未完成', [WAITS]: '完成', [TAKEN]: '已领取' } as const;
/**
 * Tasks with a reward to claim come first and finished ones last.
 */
const ORDER = [WAITS, OPEN, TAKEN];

/**
 * Storage holds text, so anything but the word true, including a missing entry, counts as off.
 */
const isAllAtOnce = (): boolean => storage.get(ALL_AT_ONCE) === 'true';

/** Turkeys over the fire: tasks bring tickets for them, and chests open as more are done. */
export class TabThanksgivingTurkey extends TabActivityBase {
  static override readonly __cname: string = 'TabThanksgivingTurkey';

  override _explainKey = 'kaohuojidacan';
  private tables: RefActivityData | undefined;
  private feast: CmdActivityThanksgivingTurkeyInfoRspMsg | undefined;

  getPoolUrl() {
    return 'ui://activityThanksgiving/组件_感恩节_烤火鸡' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { com } = this;
    com.tm('按钮_烤火鸡').setClick(this, this.roast);
    com.tm('按钮_通用_勾选').setClick(this, this.toggleAll);
  }

  protected override showPeriod({ endTime, startTime }: CmdActivityTime): void {
    // Times of the activity are in seconds, while the formatter is given milliseconds.
    const dayOf = (seconds: number): string => TimeUtil.time2String2Year(seconds * 1000).replaceAll('-', '/');
    this.com.tm('文本_时间').text = `${dayOf(startTime)}-${dayOf(endTime)}`;
    this.com.tm('文本_时间4').text = TimeUtil.time2String2Time(endTime * 1000);
  }

  override async updateView(): Promise<void> {
    await this.load();
    // The chests are drawn outside load, because scrolling to one is wanted when the page is
    // brought up to date but not after a task is claimed.
    if (!this.isDestroyed()) this.showChests(true);
  }

  private async load(): Promise<void> {
    const { activityId } = this;
    const [tables, feast] = await Promise.all([
      Game.ModelMgr.ModelActivity.getActivityTables(activityId, TABLES),
      Game.AppNetwork.sendQuiet('CmdActivityThanksgivingTurkeyInfoReqMsg', { activityId }, this),
    ]);
    // If either answer is missing, the page keeps what it had. It may also have been destroyed
    // while waiting, and then its view must not be touched.
    if (!tables || !feast || this.isDestroyed()) return;
    this.tables = tables;
    this.feast = feast;
    this.show();
  }

  private show(): void {
    const { com, feast, oven } = this;
    if (!feast) return;
    com.tm('文本_火鸡数').fill({ count: feast.turkeyPoint });
    com.tm('按钮_通用_勾选').tmc('勾选').selectedPage = isAllAtOnce() ? '勾选' : '不勾选';
    // Sorts a copy, so the server's list keeps its order. States open, taken, waiting come out as
    // waiting, open, taken, and tasks in the same state stay in the order received.
    const tasks = feast.tlCmdActivityTask.toSorted(
      (a, b) => ORDER.indexOf(a.cmdTaskStatusEnum) - ORDER.indexOf(b.cmdTaskStatusEnum),
    );
    com
      .tm('list')
      .initVirtualList(this, this.renderTask)
      .keyedBy(({ refId }) => refId)(tasks);
    // Without a price row the ticket count and the red dot are left as they are.
    if (!oven) return;
    com.tm('组件_通用_物品').updateByRefId(oven.refId);
    com.tm('文本_券数量').text = `x${this.tickets}`;
    // The dot shows as soon as the tickets pay for one turkey.
    com.tmc('红点').selectedPage = this.tickets >= oven.number ? '显示' : '隐藏';
  }

  // ---- Roasting ----

  private get oven() {
    const rows = this.tables?.getData<Exchange & { readonly type: number }>('thanksgivingExchange') ?? [];
    const row = rows.find(({ type }) => type === OVEN);
    // Only the first of the goods in the price is used. With no row or an empty price the getter
    // gives undefined, which callers have to check.
    const [cost] = row?.consume ?? [];
    return row && cost && { id: row.id, ...cost };
  }

  private get tickets(): number {
    return Game.ModelMgr.ModelItem.getItemCountById(this.oven?.refId ?? 0);
  }

  private toggleAll(): void {
    // Reads the stored choice and writes its opposite, so the first click on a new device turns it
    // on.
    storage.set(ALL_AT_ONCE, String(!isAllAtOnce()));
    this.com.tm('按钮_通用_勾选').tmc('勾选').selectedPage = isAllAtOnce() ? '勾选' : '不勾选';
  }

  private async roast(): Promise<void> {
    const { activityId, oven, tickets } = this;
    // A click before the tables are there does not roast; it only starts the wait for loading.
    if (!oven) return void this.untilLoaded();
    if (tickets < oven.number) return Game.showTip(FW.G_W('道具数量不足'));
    // With 17 tickets at 5 each, all at once gives 3 turkeys and leaves 2 tickets. The check above
    // ensures that this is at least 1.
    const num = isAllAtOnce() ? Math.floor(tickets / oven.number) : 1;
    const request = { refId: oven.id, num, activityId, subType: OVEN };
    const answer = await Game.AppNetwork.send('CmdActivityThanksgivingExchangeReqMsg', request, this);
    if (!answer || !this.feast) return;
    // Only the points are replaced, in a new object; tasks and claimed chests stay as last loaded.
    this.feast = { ...this.feast, turkeyPoint: answer.turkeyPoint };
    this.com.tm('组件_烤架').getTransition('t1').play();
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    this.show();
    // New points can make a chest ready, so the chests are drawn again, this time without moving
    // the list.
    this.showChests();
  }

  // ---- Chests ----

  private get chests(): readonly FeastChest[] {
    return this.tables?.getData<FeastChest>('thanksgivingTurkey') ?? [];
  }

  private statusOf({ id, needPoint }: FeastChest): CmdTaskStatusEnum {
    // Needs a loaded feast, which showChests checks before any chest is drawn or can be clicked.
    const { tlTurkeyPointReward, turkeyPoint } = this.feast!;
    // Points are compared first: a chest that needs 10 is open at 9 points, and at exactly 10 it
    // waits unless its id is among those claimed.
    if (needPoint > turkeyPoint) return OPEN;
    return tlTurkeyPointReward.includes(id) ? TAKEN : WAITS;
  }

  /** The first one that waits can be in sight. */
  private showChests(scrolls = false): void {
    if (!this.feast) return;
    const { chests } = this;
    const list = this.com.tm('list2');
    list.initVirtualList(this, this.renderChest)(chests);
    const waiting = chests.findIndex((chest) => this.statusOf(chest) === WAITS);
    // If no chest waits, findIndex gives -1 and the list stays where it is.
    if (scrolls && waiting >= 0) list.scrollToView(waiting);
  }

  private renderChest(index: number, view: ViewAt<'ui://async/组件_宝箱_阶段'>, chest: FeastChest): void {
    // A step begins where the chest before it ended, and the first at 0. With chests at 10 and 30
    // points, the second runs from 10 to 30.
    const from = this.chests[index - 1]?.needPoint ?? 0;
    showChestStep(view, { from, to: chest.needPoint, count: this.feast!.turkeyPoint, status: this.statusOf(chest) });
    view.tm('组件_宝箱').setClick(this, this.onChest, [chest]);
  }

  private async onChest(chest: FeastChest): Promise<void> {
    const { activityId } = this;
    // Worked out at the click and not when drawn, so it fits the latest feast.
    const status = this.statusOf(chest);
    // A chest out of reach shows what is inside instead of sending a request.
    if (status === OPEN) return void Game.CtrlMgr.CtrlTip.showPanelShowRewardMiddleTips(chest.reward, FW.G_W('宝箱奖励'));
    if (status === TAKEN) return Game.showTip(FW.G_W('奖励已领取'));
    const answer = await Game.AppNetwork.send('CmdActivityThanksgivingTurkeyRewardReqMsg', { activityId, refId: chest.id }, this);
    if (!answer || !this.feast) return;
    // The list of claimed ids comes whole from the answer, which turns this chest to taken in the
    // redraw below.
    this.feast = { ...this.feast, tlTurkeyPointReward: answer.tlTurkeyPointReward };
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    this.show();
    this.showChests();
  }

  // ---- Tasks ----

  private renderTask(_index: number, row: ViewAt<'ui://activityThanksgiving/组件_感恩节_任务'>, task: CmdActivityTask): void {
    // A task that is missing from the table still gets a row, with an empty name, a goal of 0 and
    // no rewards.
    const ref = this.tables?.getData<NamedTask>('thanksgivingTask', 'id')?.get(task.refId);
    // Progress is taken from the first condition only; a task without any shows 0.
    const done = task.tlCmdTaskCondition[0]?.number ?? 0;
    row.tm('文本_名称').text = ref?.name ?? '';
    row.tm('文本_条件').text = `${done}/${ref?.completeCondition[0]?.number ?? 0}`;
    row.tmc('状态').selectedPage = PAGES[task.cmdTaskStatusEnum as keyof typeof PAGES];
    Game.CtrlMgr.CtrlCommon.loadListItemReward(row, ref?.rewards ?? []);
    row
      .tm('按钮_前往')
      .setClick(null, () => Game.CtrlMgr.CtrlCondition.onClickGo(this.button._class.__cname, ref?.completeCondition ?? []));
    // The handler is bound to the id, not to the row, because sorting can move a task to another
    // place.
    row.tm('按钮_领取').setClick(this, this.claimTask, [task.refId]);
  }

  private async claimTask(refId: number): Promise<void> {
    const { activityId } = this;
    const answer = await Game.AppNetwork.send('CmdActivityThanksgivingTaskRewardReqMsg', { activityId, refId }, this);
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    // The answer is used only for its goods, so the tasks are fetched again. That also refreshes
    // the ticket count, which a reward may have raised.
    void this.load();
  }
}
