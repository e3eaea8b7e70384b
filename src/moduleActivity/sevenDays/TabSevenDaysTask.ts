/*
 * Shows the tasks of one chosen day on three tabs, with a chest for the number of completed tasks.
 * `updateView` loads the current state and `loadDay` a single day; both pass their tasks through
 * `take`, which joins them with the reference rows and sorts them. Reminders from the server feed
 * the badges and pick `nextTab`, which takes effect only when `show` next runs. `told` holds the
 * last known state of the chest and the day, and claims replace it with an updated copy.
 */
import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { NetSocket } from '../../framework/net/NetSocket';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { CmdTaskStatusEnum } from '../../netProto/CmdInterface';
import type {
  CmdTaskSevenDay,
  CmdTaskSevenDayInfoRspMsg,
  CmdTaskSevenDayRemind,
  CmdTaskSevenDayRemindBroMsg,
} from '../../netProto/messages';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { SevenDayTask } from '../../script/ref/rows/tasks';
import { countdown } from '../../script/utils/countdown';
import { DAY, midnight, serverNow } from '../../script/utils/serverCalendar';
import type { Component, ShowRows, ViewAt } from '../../uikit';

const DAYS = [1, 2, 3, 4, 5, 6, 7] as const;
/** Each has the tasks of the next higher `type`. */
const TABS = [0, 1, 2] as const;
type TabIndex = (typeof TABS)[number];

/** What the player pays for: it isn't there where he can't. */
const PAYMENT = 37;

const { TaskStatus_complete: DONE, TaskStatus_reward: REWARDED, TaskStatus_uncomplete: OPEN } = CmdTaskStatusEnum;
/**
 * The order within a list: what can be claimed, then what is still open, then what has been paid
 * out.
 */
const ORDER = [DONE, OPEN, REWARDED];

interface Task {
  readonly ref: SevenDayTask;
  /**
   * Replaced in place after a claim, so the row keeps its position and its identity in the list.
   */
  own: CmdTaskSevenDay;
}

type TodayRow = ViewAt<'ui://activityASevenDaysTask/组件_七日任务_今日项'>;
type TaskRow = ViewAt<'ui://activityASevenDaysTask/组件_七日任务_项'>;

/** Tasks for each of the first seven days, and a chest for most of them. */
export class TabSevenDaysTask extends TabActivityBase {
  static override readonly __cname: string = 'TabSevenDaysTask';

  /**
   * Undefined until the first answer. Taps on a day or on the chest check for that.
   */
  private told: CmdTaskSevenDayInfoRspMsg | undefined;
  private chosenDay = 1;
  /**
   * The day requested last, which can be ahead of `chosenDay` while an answer is on its way.
   */
  private askedDay = 1;
  private shownTab: TabIndex = 0;
  /** Shown once the day is loaded anew: nothing moves under the player's finger. */
  private nextTab: TabIndex = 0;
  private tasks: readonly Task[] = [];
  /**
   * Waiting rewards by day. The server may name only some days, so the counts are gathered here.
   */
  private readonly reminders = new Map<number, number>();
  private showDays!: ShowRows<number>;
  private showToday!: ShowRows<Task>;
  private showTasks!: ShowRows<Task>;

  getPoolUrl() {
    return 'ui://activityASevenDaysTask/组件_新人狂欢_七日任务' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { page } = this;
    this.showDays = page.tm('dayList').initVirtualList(this, this.renderDay, this.onDay);
    this.showToday = page
      .tm('itemSignList')
      .initVirtualList(this, this.renderToday)
      .keyedBy(({ ref }) => ref.id);
    this.showTasks = page
      .tm('itemList')
      .initVirtualList(this, this.renderTask)
      .keyedBy(({ ref }) => ref.id);
    for (const tab of TABS) page.tm(`按钮_分页${tab}`).setClick(this, this.onTab, [tab]);
    page.tm('按钮_领取').setClick(this, this.onBox);
    page.tm('按钮_通用_问号').setClick(null, () => Game.CtrlMgr.CtrlTip.showPanelShowHelpByKey('qirirenwu'));
    NetSocket.msgEventProxy.addListener('CmdTaskSevenDayRemindBroMsg', this, this.onRemind);
  }

  private get page() {
    return this.com.tm('组件_七日任务界面');
  }

  // ---- What the server tells ----

  override async updateView(): Promise<void> {
    const told = await Game.AppNetwork.sendQuiet('CmdTaskSevenDayInfoReqMsg', {}, this);
    if (!told || this.isDestroyed()) return;
    this.told = told;
    // The order counts: `chosenDay` is read from the tasks just taken, `note` looks through them
    // for the tab to open, and `show` then draws both.
    this.take(told.tlCmdTaskSevenDay);
    this.chosenDay = this.tasks[0]?.ref.day ?? 1;
    this.note(told.tlCmdTaskSevenDayRemind);
    this.show();
    this.showBox();
    this.countDown();
  }

  override becomeTop(opened: boolean): void {
    // Coming back to the page reloads the chosen day, as its tasks may have moved on in the
    // meantime. The first opening doesn't need it here.
    if (!opened) void this.loadDay();
  }

  /** Until the server answers, the former day stays. */
  private async loadDay(day = this.chosenDay, isTapped = false): Promise<void> {
    this.askedDay = day;
    const answer = await Game.AppNetwork.sendQuiet('CmdTaskSevenDayInfoByDayReqMsg', { day }, this);
    // Answers to an earlier tap are dropped. If day 3 and then day 4 are tapped, `askedDay` is 4
    // and the answer for 3 changes nothing, even if it arrives last.
    if (!answer || this.isDestroyed() || day !== this.askedDay) return;
    this.chosenDay = day;
    this.take(answer.tlCmdTaskSevenDay);
    // Only a tap on a day looks for a waiting reward. A silent reload keeps the tab that is
    // already planned.
    if (isTapped) this.jump();
    this.show();
  }

  private take(tasks: readonly CmdTaskSevenDay[]): void {
    const rows = tasks.flatMap((own) => {
      const ref = Game.RefMgr.RefTaskSevenDay.getData(own.refId);
      // Tasks without a reference row are left out, since the other methods rely on `ref`.
      return ref ? [{ ref, own }] : [];
    });
    const place = ({ own }: Task): number => ORDER.indexOf(own.cmdTaskStatusEnum);
    // Status goes first and `sort` decides among equals: a finished task with sort 5 stands before
    // an open one with sort 1.
    this.tasks = rows.toSorted((a, b) => place(a) - place(b) || a.ref.sort - b.ref.sort);
  }

  /**
   * Updates the badges at once but not the list; a change of tab waits in `nextTab`.
   */
  private onRemind({ tlCmdTaskSevenDayRemind }: CmdTaskSevenDayRemindBroMsg): void {
    this.note(tlCmdTaskSevenDayRemind);
    this.showBadges();
  }

  /** Days that aren't named stay as they are. */
  private note(reminders: readonly CmdTaskSevenDayRemind[]): void {
    for (const { day, num } of reminders) this.reminders.set(day, num);
    this.jump();
  }

  /** To where something waits. */
  private jump(): void {
    // The first tab with something to claim wins: counts of 0, 0 and 2 give tab 2. With nothing to
    // claim it is tab 0.
    this.nextTab = TABS.find((tab) => this.waitingIn(tab)) ?? 0;
  }

  // ---- Days and pages ----

  private of(tab: TabIndex): Task[] {
    const isSold = Game.AppSdk.isShowPayBtn();
    // Tab 0 takes type 1, tab 1 type 2 and so on. The badges count through here too, so a hidden
    // payment task can't leave a badge that nobody can clear.
    return this.tasks.filter(({ ref }) => ref.type === tab + 1 && (isSold || ref.completeCondition[0]?.type !== PAYMENT));
  }

  private waitingIn(tab: TabIndex): number {
    return this.of(tab).filter(({ own }) => own.cmdTaskStatusEnum === DONE).length;
  }

  private show(): void {
    this.showTab(this.nextTab);
    this.showBadges();
  }

  private showTab(tab: TabIndex): void {
    const { page } = this;
    // Both are set together, so that a later reload stays on this tab unless a reminder or a tap
    // on a day plans another.
    this.shownTab = this.nextTab = tab;
    const titles = Game.RefMgr.RefTaskSevenDayTab.getTlRef().filter(({ data }) => data.day === this.chosenDay);
    for (const each of TABS) {
      const button = page.tm(`按钮_分页${each}`);
      // Titles are matched by their position among the rows of the day. A missing one leaves the
      // button blank.
      button.text = titles[each]?.data.tabName ?? '';
      button.tmc('选中').isOn = each === tab;
    }
    page.tmc('签到').isOn = tab === 0;
    // Tab 0 has a list and a kind of row of its own; the other two share one list.
    if (tab === 0) this.showToday(this.of(tab));
    else this.showTasks(this.of(tab));
  }

  private showBadges(): void {
    this.showDays(DAYS);
    for (const tab of TABS) showBadge(this.page.tm(`按钮_分页${tab}`), this.waitingIn(tab));
  }

  private renderDay(_index: number, row: ViewAt<'ui://activityASevenDaysTask/组件_七日任务_日'>, day: number): void {
    // Before the first answer the day counts as 0, so none is shown as open.
    const isOpen = day <= (this.told?.day ?? 0);
    row.text = FW.G_W(`第${day}天`);
    row.tmc('状态').selectedPage = isOpen ? '开放' : '未开放';
    row.tmc('选中').isOn = day === this.chosenDay;
    showBadge(row, this.reminders.get(day) ?? 0);
  }

  private onDay(_row: object, _index: number, day: number): void {
    const { told } = this;
    if (!told) return void this.untilLoaded();
    // On day 3 a tap on day 5 says that it opens in 2 days.
    if (day > told.day) return Game.showTip(FW.G_W('{0}日后开放', day - told.day));
    void this.loadDay(day, true);
  }

  private onTab(tab: TabIndex): void {
    // A tap on the tab already shown cancels a planned jump: the player wants to stay where he is.
    if (tab === this.shownTab) this.nextTab = tab;
    else this.showTab(tab);
  }

  // ---- Tasks ----

  private renderToday(_index: number, row: TodayRow, task: Task): void {
    const { ref } = task;
    row.tm('文本_标题').text = ref.name;
    row.tm('icon2').url = RefGame.urlOf(ref.iconBg);
    row.tm('loaderBox').url = RefGame.urlOf(ref.loaderBox);
    row.tmc('过期').isOn = this.chosenDay !== this.told?.day;
    row.tm('文本_时间').text = TimeUtil.timeSec2HMSStr(Game.ModelMgr.ModelTime.getNextResetTime() - serverNow());
    this.renderStep(row, task);
  }

  private renderTask(_index: number, row: TaskRow, task: Task): void {
    row.tm('文本_任务描述').text = task.ref.name;
    this.renderStep(row, task);
  }

  private renderStep(row: Component, { own, ref }: Task): void {
    const { CtrlCommon } = Game.CtrlMgr;
    // Progress follows the first condition alone. A task for which the server names none starts at
    // 0, as in 0/10.
    const [done, needed] = [own.tlCmdTaskCondition[0]?.number ?? '0', ref.completeCondition[0]?.number ?? 0];
    row.tm('文本_任务进度')!.text = `${BigNumberUtil.shotNumber(done)}/${BigNumberUtil.shotNumber(needed)}`;
    CtrlCommon.loadListItemReward(row, ref.rewards);
    CtrlCommon.loadTaskStatus.call(this, row, own, ref);
  }

  onGoTo({ completeCondition }: SevenDayTask): void {
    void Game.CtrlMgr.CtrlCondition.onClickGo('PanelNewerCarnival', completeCondition);
  }

  async onGetReward(refId: number): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdTaskSevenDayTakeRewardReqMsg', { refId }, this);
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    // The goods have been shown by now, whether or not the page still exists. Everything below
    // needs its views.
    if (this.isDestroyed()) return;
    const task = this.tasks.find(({ ref }) => ref.id === refId);
    if (task) task.own = answer.cmdTaskSevenDay;
    // Copies the state, because only the number of completed tasks is new; the day and the chest
    // stay as told.
    this.told = { ...this.told!, completeNum: answer.completeNum };
    this.note(answer.tlCmdTaskSevenDayRemind);
    // Redraws the rows without sorting them, so the claimed task stays in its place until the day
    // is loaded again.
    this.page.tm(this.shownTab === 0 ? 'itemSignList' : 'itemList').refreshVirtualList();
    this.showBadges();
    this.showBox();
  }

  // ---- The chest, and the end ----

  private get needed(): number {
    return Game.RefMgr.RefTaskConfig.setting('taskSevenDayBoxNeedPoint') ?? 1;
  }

  private showBox(): void {
    const { needed, page, told } = this;
    // Capped, so that the bar never runs over: 25 completed of 20 needed shows 20/20.
    const points = Math.min(told!.completeNum, needed);
    page.tm('进度条_任务进度').max = needed;
    page.tm('进度条_任务进度').value = points;
    page.tm('文本_进度').text = `${points}/${needed}`;
    // Too few points come first, so `boxReward` matters only once the goal has been reached.
    page.tm('按钮_领取').tmc('宝箱状态').selectedPage = points < needed ? '不可领取' : told!.boxReward ? '已领取' : '可领取';
  }

  private async onBox(): Promise<void> {
    const { told } = this;
    if (!told) return void this.untilLoaded();
    // Read back from the view, where `showBox` has set it. `told` is present here, so this has
    // already happened.
    const state = this.page.tm('按钮_领取').tmc('宝箱状态').selectedPage;
    if (state === '已领取') return Game.showTip(FW.G_W('您已经领取过奖励了'));
    if (state === '不可领取') return this.preview();
    const answer = await Game.AppNetwork.send('CmdTaskSevenDayTakeBoxRewardReqMsg', {}, this);
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    if (this.isDestroyed()) return;
    this.told = { ...this.told!, boxReward: answer.boxReward };
    this.showBox();
  }

  private preview(): void {
    // Without a row for the key nothing opens.
    const refId = Game.RefMgr.RefOrnamentKey.getData('ornament_1030006')?.id;
    if (refId) void Game.CtrlMgr.CtrlTip.showPanelGoodsReward([{ refId, number: 1 }], FW.G_W('奖励'));
  }

  /** The week ends with its seventh day. */
  private countDown(): void {
    // On day 1 seven days are added to `midnight()`, on day 7 one and on day 8 none.
    const end = midnight() + DAY * (DAYS.length + 1 - this.told!.day);
    // Set in both directions before the countdown starts, so the page is right at once and doesn't
    // depend on a first tick.
    this.page.tmc('结束').isOn = end <= serverNow();
    countdown(this, {
      until: () => end,
      tick: (seconds) => {
        this.page.tm('文本_领取时间').fill({ count: TimeUtil.timeSec2HMSStr(seconds) });
        // The rows of tab 0 show a remaining time of their own, which is written only when they
        // are rendered.
        if (this.shownTab === 0) this.page.tm('itemSignList').refreshVirtualList();
      },
      end: () => (this.page.tmc('结束').isOn = true),
    });
  }
}

function showBadge(button: Component, count: number): void {
  // At 0 the dot goes off and its text is emptied, so no old number stays behind.
  button.tmc('红点')!.isOn = count > 0;
  (button.tm('组件_红点') as Component).text = count > 0 ? String(count) : '';
}
