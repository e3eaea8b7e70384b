import { NetSocket } from '../../framework/net/NetSocket';
import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { CmdTaskStatusEnum } from '../../netProto/CmdInterface';
import type { CmdActivityTask } from '../../netProto/messages';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import type { RefActivityData } from '../../script/model/activity/RefActivityData';
import type { NamedTask } from '../../script/ref/rows/tasks';
import type { ViewAt } from '../../uikit';
import { standingOf } from './levels';
import type { PointLevel } from './levels';

/** It earns points as soon as it is done. */
interface FestivalTask extends NamedTask {
  readonly countRewardNumber: number;
}

interface TaskRow {
  readonly task: FestivalTask;
  readonly refId: number;
  readonly cmdTaskStatusEnum: CmdTaskStatusEnum;
  readonly done: number;
}

interface Points {
  readonly countNum: number;
  /** Levels whose rewards the player has taken. */
  readonly tlCountId: readonly number[];
}

type Page = '任务' | '奖励';

const { TaskStatus_reward: REWARDED, TaskStatus_uncomplete: OPEN } = CmdTaskStatusEnum;
const [TASKS, REWARDS] = ['springFestivalTask', 'springFestivalCountReward'];
/** Asks for purchases, which the server counts in diamonds. */
const PAYING = 'recharge_today_number_status';

const BADGES = { 任务: RedDotType.RDSpringFestivalTask, 奖励: RedDotType.RDSpringFestivalCount } as const;
const countOf = (page: Page): number => Game.ModelMgr.ModelRedDot.getRD(BADGES[page]).getNumber();

const isPaying = ({ completeCondition: [condition] }: FestivalTask): boolean =>
  !!condition && Game.RefMgr.RefCondition.getData(condition.type, false)?.key === PAYING;

/** Tasks earn points, and points reach levels with rewards. */
export class TabSpringFestivalTask extends TabActivityBase {
  static override readonly __cname: string = 'TabSpringFestivalTask';

  private tables: RefActivityData | undefined;
  private tasks: readonly CmdActivityTask[] = [];
  private points: Points = { countNum: 0, tlCountId: [] };

  getPoolUrl() {
    return 'ui://activitySpringFestival/组件_春节_春节任务' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { com } = this;
    com.tm('按钮_任务').setClick(this, () => this.switchTab('任务'));
    com.tm('按钮_领取奖励').setClick(this, () => this.switchTab('奖励'));
    for (const badge of Object.values(BADGES)) Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(badge, this, this.showBadges);
    // Levels can be bought
    NetSocket.msgEventProxy.addListener('CmdPayResultBroMsg', this, this.updateView);
    this.showBadges();
    this.switchTab(countOf('奖励') > 0 ? '奖励' : '任务');
  }

  private showBadges(): void {
    this.com.tmc('红点_任务').selectedPage = countOf('任务') > 0 ? '显示' : '隐藏';
    this.com.tmc('红点_奖励').selectedPage = countOf('奖励') > 0 ? '显示' : '隐藏';
  }

  private switchTab(page: Page): void {
    const { com } = this;
    com.tmc('分页').selectedPage = page;
    com.tm('按钮_任务').tmc('选中').isOn = page === '任务';
    com.tm('按钮_领取奖励').tmc('选中').isOn = page === '奖励';
  }

  override async updateView(): Promise<void> {
    const { activityId } = this;
    const [tables, tasks, points] = await Promise.all([
      Game.ModelMgr.ModelActivity.getActivityTables(activityId, [TASKS, REWARDS]),
      Game.AppNetwork.sendQuiet('CmdActivitySpringFestivalTaskInfoReqMsg', { activityId }, this),
      Game.AppNetwork.sendQuiet('CmdActivitySpringFestivalCountInfoReqMsg', { activityId }, this),
    ]);
    if (!tables || !tasks || !points || this.isDestroyed()) return;
    this.tables = tables;
    this.tasks = tasks.tlCmdActivityTask;
    this.points = points;
    this.showTasks();
    this.showLevels();
  }

  // ---- Tasks ----

  private showTasks(): void {
    const all = this.tables!.getData<FestivalTask>(TASKS) ?? [];
    const told = new Map(this.tasks.map((task) => [task.refId, task]));
    const rows = all
      .filter((task) => Game.AppSdk.isShowPayBtn() || !isPaying(task))
      .map((task): TaskRow => {
        const { cmdTaskStatusEnum = OPEN, tlCmdTaskCondition = [] } = told.get(task.id) ?? {};
        // Nothing is left to claim where the points have come by themselves
        const status = cmdTaskStatusEnum === OPEN ? OPEN : REWARDED;
        return { task, refId: task.id, cmdTaskStatusEnum: status, done: Number(tlCmdTaskCondition[0]?.number ?? 0) };
      })
      .toSorted((a, b) => Game.CtrlMgr.CtrlCommon.sortTaskByStatus(a, b));
    this.com
      .tm('list')
      .initVirtualList(this, this.renderTask)
      .keyedBy(({ refId }) => refId)(rows);
  }

  private renderTask(_index: number, view: ViewAt<'ui://activitySpringFestival/组件_春节_任务'>, row: TaskRow): void {
    const { cmdTaskStatusEnum, done, task } = row;
    const worth = isPaying(task) ? (Game.RefMgr.RefGameConfig.setting('diamondExchangeRate') ?? 1) : 1;
    const [shown, target] = [done, task.completeCondition[0]?.number ?? 0].map((n) => BigNumberUtil.shotNumber(n / worth));
    view.tmc('领取状态').selectedPage = cmdTaskStatusEnum === OPEN ? '未完成' : '已领取';
    view.tm('文本_登入').text = task.name;
    view.tm('文本_条件').text = `${shown}/${target}`;
    view.tm('文本_数量').text = task.countRewardNumber;
    view.tm('按钮_前往').setClick(this, this.goTo, [task]);
  }

  private async goTo(task: FestivalTask): Promise<void> {
    if (!this.checkIsOpen()) return Game.showTip(FW.G_W('活动已过期'));
    if (isPaying(task)) await (await Game.CtrlMgr.getCtrlShopl())?.showPanelShop('TabDiamondShop');
    else await Game.CtrlMgr.CtrlCondition.onClickGo('PanelActivity', task.completeCondition);
  }

  // ---- Levels ----

  private get levels(): readonly PointLevel[] {
    return this.tables?.getData<PointLevel>(REWARDS) ?? [];
  }

  private showLevels(): void {
    const { com, levels, points } = this;
    const { countNum, tlCountId } = points;
    com.tm('文本_春节积分').text = countNum;
    com.tm('文本_领取奖励').fill({ number: tlCountId.length, count: levels.length });
    com.tm('list2').initVirtualList(this, this.renderLevel)(levels);
    const waiting = levels.findIndex(({ id, needCount }) => needCount <= countNum && !tlCountId.includes(id));
    if (levels.length) com.tm('list2').scrollToView(Math.max(0, waiting));
  }

  private renderLevel(_index: number, view: ViewAt<'ui://activitySpringFestival/组件_春节_积分奖励'>, level: PointLevel): void {
    const { countNum, tlCountId } = this.points;
    const { id, needCount, rewards } = level;
    view.tm('文本_描述').text = FW.G_W('第{0}级奖励', id);
    view.tm('文本_数量').text = needCount;
    Game.CtrlMgr.CtrlCommon.loadListItemReward(view, rewards);
    view.tmc('pay').isOn = Game.AppSdk.isShowPayBtn();
    view.tmc('满级').isOn = id !== standingOf(this.levels, countNum).next;
    view.tmc('领取状态').selectedPage = needCount > countNum ? '不可领' : tlCountId.includes(id) ? '已领取' : '领取';
    view.tm('按钮_领取').setClick(this, this.claim, [level]);
    view.tm('按钮_购买等级').setClick(this, this.buyLevels);
  }

  private async claim({ id: countId, needCount }: PointLevel): Promise<void> {
    const { activityId } = this;
    if (needCount > this.points.countNum) return Game.showTip(FW.G_W('春节积分等级不足'));
    const answer = await Game.AppNetwork.send('CmdActivitySpringFestivalCountRewardReqMsg', { activityId, countId });
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    if (this.isDestroyed()) return;
    this.points = { ...this.points, tlCountId: answer.tlCountId };
    this.showLevels();
  }

  private async buyLevels(): Promise<void> {
    const { activityId, levels } = this;
    const { current } = standingOf(levels, this.points.countNum);
    const festival = await Game.CtrlMgr.getCtrlActivitySpringFestival();
    await festival?.showAPanelSpringFestivalBuyPoint(activityId, current, levels.at(-1)?.id ?? 0);
  }
}
