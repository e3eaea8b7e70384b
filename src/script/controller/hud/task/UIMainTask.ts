/*
 * Shows the player's current task at the bottom of the screen, claims its reward or leads to where
 * it is done. Changes in the task caches, levels and events come in through the listeners of
 * init() and mostly end in updateMainTaskInfo(), which picks the task, stores it and has it drawn.
 * For a chapter it then asks the server whether the chapter's own reward is left, and draws again
 * with the answer. The fields task, isOfChapter and chapterState belong together, and the getters
 * derive the rest from them. The finger is driven by the loop, the gifts by their own events.
 */
import { EventType } from '../../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { FW } from '../../../../framework/FW';
import { CmdTaskStatusEnum } from '../../../../netProto/CmdInterface';
import type { CmdGoods, CmdTask, CmdTaskPlayerCaptain, CmdTaskPlayerDaily } from '../../../../netProto/messages';
import type { UIObject } from '../../../../uikit';
import { AppGameUI } from '../../../base/AppGameUI';
import { Game } from '../../../Game';
import { FunctionOpenType } from '../../../model/ModelFunctionLimit';
import type { Task } from '../../../ref/rows/tasks';
import { EventCenterEventType } from '../../EventCenter';
import { RedDotType } from '../../redDot/RedDotType';
import { sortingOrders } from '../hud';
import { FingerHint, TICK } from './FingerHint';
import { pairsFor } from './pairsFor';
import { RedPackets } from './RedPackets';

const { TaskStatus_complete: COMPLETE, TaskStatus_reward: REWARDED, TaskStatus_uncomplete: RUNNING } = CmdTaskStatusEnum;

/**
 * Adds the payload of this event to the shared interface, so that its senders and listeners are
 * checked against the same type.
 */
declare module '../../EventCenter' {
  interface Payloads {
    /** What a player has done today: his daily tasks, or those of his rank. */
    [EventCenterEventType.updateDailyTask]: [today: Partial<CmdTaskPlayerDaily & CmdTaskPlayerCaptain>];
  }
}

const openTasks = async (tabName?: string): Promise<unknown> => (await Game.CtrlMgr.getCtrlTask())?.showPanelTask(tabName);

/** What to do next: a task of the era's chapter, or a main task. */
export class UIMainTask extends AppGameUI {
  static override readonly __cname: string = 'UIMainTask';

  private task: CmdTask | undefined;
  /** The task is one of the chapter. */
  private isOfChapter = false;
  /** Of the chapter itself, as the server has told after the last reward of its tasks. */
  private chapterState: CmdTaskStatusEnum | undefined;
  /** Tasks of the army that the player can do today. */
  private most = 0;
  /**
   * Both are made in init(), since they need the view, and must not be used before it.
   */
  private finger!: FingerHint;
  private packets!: RedPackets;

  getComUrl() {
    return 'ui://main/组件_下UI_任务' as const;
  }

  /**
   * Builds the helpers and connects buttons and events, but draws no task yet: that happens in
   * setVisible() or with the first change while the bar is visible.
   */
  init(): void {
    const { com } = this;
    com.toFullCenterParent(this.container);
    this.container.sortingOrder = sortingOrders.task;
    const bar = com.tm('组件_任务');
    this.finger = new FingerHint(bar.tm('手指'), () => this.showMerge());
    this.packets = new RedPackets(this, com);
    bar.tm('按钮_主线任务').setClick(this, () => void openTasks());
    bar.tm('按钮_任务指引').setClick(this, this.clickMainTaskGuide);
    com.tm('按钮_功能').setClick(this, async () => (await Game.CtrlMgr.getCtrlTask())?.showPanelFuncList());
    for (const name of ['CmdTask', 'CmdTaskTimeChange'] as const)
      GameCacheMgr.instance.getCache(name).eventProxy.addListener(EventType.onChange, this, this.updateMainTaskInfo);
    Game.addListener(EventCenterEventType.updateTask, this, this.turnPage);
    Game.addListener(EventCenterEventType.playerLvUp, this, this.updateMainTaskInfo);
    Game.addListener(EventCenterEventType.refrshFunctionState, this, this.refrshFunctionState);
    Game.addListener(EventCenterEventType.updateDailyTask, this, this.showToday);
    Game.addListener(EventCenterEventType.theNextDay, this, this.beginDay);
    Game.addListener(EventCenterEventType.redPackectDataLoaded, this, () => this.packets.update());
    Game.addListener(EventCenterEventType.showPanelBuildingBuild, this, () => this.rise('yes'));
    Game.addListener(EventCenterEventType.closePanelBuildingBuild, this, () => this.rise('no'));
    for (const badge of [RedDotType.RDTaskAll, RedDotType.RDFunctionList] as const)
      Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(badge, this, this.showBadges);
    // Without an area this only decides whether the task part is shown at all.
    this.refrshFunctionState();
    // The finger counts in ticks, so the loop must run at exactly this interval for its seconds to
    // be right.
    this.startLoop(TICK);
  }

  override release(): void {
    // The finger may be somewhere in the city and not in this view, so it has to be taken away
    // explicitly.
    this.finger.hide();
    this.packets.release();
  }

  override setVisible(visible: boolean): void {
    // Must come first: updateMainTaskInfo() returns at once while the bar isn't visible. Changes
    // that came while it was hidden are caught up here.
    super.setVisible(visible);
    this.updateMainTaskInfo();
    this.packets.update();
    if (visible) void this.askToday();
  }

  override updateBySceneType(): void {
    // In a new scene the count begins at 0, so the finger comes after 5 seconds and not after the
    // 10 that follow an action.
    this.finger.restart();
  }

  // ---- What others ask of it ----

  /** For the tutorial: what leads to the task. */
  getGuideCom(): UIObject {
    return this.com.tm('组件_任务', '按钮_任务指引');
  }

  inmediatelyShowFinger(): void {
    this.finger.force(true);
  }

  resetShowFinger(): void {
    this.finger.force(false);
  }

  /** Claims what waits, else leads to where the task is done. */
  clickMainTaskGuide(): void {
    // The order of the cases below matters: a finished task is claimed before the chapter's reward
    // is considered, and only a task still open leads to its goal.
    this.finger.rest();
    const { row, task } = this;
    if (!task) void openTasks('TabArmyRankTask');
    else if (task.cmdTaskStatusEnum === COMPLETE) void this.claim(task);
    else if (this.isChapterDone) void openTasks();
    else if (row) void Game.CtrlMgr.CtrlCondition.onClickGo(undefined, this.missing!.goals);
  }

  /** Two things whose merging brings the task on. */
  private showMerge(): boolean {
    // With only a reward left to take there is nothing to merge. Returning false makes the finger
    // point at the bar.
    const isDone = this.isChapterDone || this.task?.cmdTaskStatusEnum === COMPLETE;
    if (!Game.onMainCity || isDone) return false;
    // Tries the kinds in their order and stops at the first that the city can point out.
    return pairsFor(this.missing?.goals[0]).some(({ level, refId }) => Game.CtrlMgr.CtrlMainCity.hint.remind(refId, level));
  }

  // ---- The task ----

  private get row(): Task | undefined {
    const { RefMainTask, RefTimeTaskChange } = Game.RefMgr;
    // The two kinds of task have tables of their own, so isOfChapter must belong to the same task
    // or the row is looked up in the wrong one.
    return this.task && (this.isOfChapter ? RefTimeTaskChange : RefMainTask).getData(this.task.refId);
  }

  private get missing() {
    const { row, task } = this;
    return row && task && Game.ModelMgr.ModelTask.getMissing(task, row);
  }

  private updateMainTaskInfo(): void {
    if (this.destroyed || !this.isVisible()) return;
    const { ModelFunctionLimit, ModelPlayer, ModelTask } = Game.ModelMgr;
    const task = ModelTask.getCurrentMainTask();
    // What the server told holds only for the task it was asked about, and only while that task
    // stays paid. The comparison needs the old task, so it comes before the new one is stored.
    if (task !== this.task || task?.cmdTaskStatusEnum !== REWARDED) this.chapterState = undefined;
    // Both fields are set before drawing, because the row and what is missing are derived from
    // them.
    this.isOfChapter = ModelTask.getIsTaskMainCompleted();
    this.task = task;
    this.showTask();
    const { com } = this;
    const button = com.tm('组件_任务', '按钮_主线任务');
    button.tm('文本_篇章').text = ModelPlayer.eraAt()?.titlePageName ?? '';
    button.tmc('篇章').isOn = this.isOfChapter;
    com.tmc('每日任务').isOn = ModelFunctionLimit.isFunctionLimitByKey('funclist');
    this.showBadges();
    if (task && this.isOfChapter) void this.followChapter(task);
  }

  /** The reward of a chapter was taken. */
  private turnPage(): void {
    // Forgotten although the task may be the same, so that the state is asked for again.
    this.chapterState = undefined;
    this.updateMainTaskInfo();
  }

  /** Only the chapter's own reward is left. */
  private get isChapterDone(): boolean {
    // Undefined means that the server hasn't told yet, which doesn't count as done.
    return this.chapterState !== undefined && this.chapterState !== REWARDED;
  }

  private showTask(): void {
    const { isChapterDone, row, task } = this;
    const { missing } = this;
    const isComplete = task?.cmdTaskStatusEnum === COMPLETE;
    // Without a row the line tells how to get to the next chapter, and if there is nothing to
    // tell, that more tasks will come.
    const detail = row?.detail ?? Game.ModelMgr.ModelTask.getWayToChapter() ?? FW.G_W('更多支线任务敬请期待');
    const words = isComplete ? FW.G_W('领取奖励：{0}', detail) : detail;
    const bar = this.com.tm('组件_任务');
    const line = bar.tm('按钮_主线任务');
    // One of two buildings built gives "1/2". Only the first goal is counted here, even if the
    // task has more.
    line.tm('文本_进度').text = missing && !isChapterDone ? `${missing.done}/${missing.goals[0]?.number}` : '';
    line.tm('文本_主线').updateText(isChapterDone ? FW.G_W('小节任务完成，请领取奖励') : words);
    bar.tmc('主任务状态').selectedPage = isComplete || isChapterDone ? '完成' : '未完成';
  }

  private showBadges(): void {
    const { ModelRedDot } = Game.ModelMgr;
    const count = ModelRedDot.getRD(RedDotType.RDTaskAll).getNumber();
    const button = this.com.tm('组件_任务', '按钮_主线任务');
    button.tmc('红点').isOn = !!count;
    button.tm('组件_红点', 'title').text = count;
    this.com.tm('按钮_功能').tmc('红点').isOn = ModelRedDot.getRD(RedDotType.RDFunctionList).getIsActive();
  }

  /** Once all rewards of its tasks are taken, the chapter has one of its own. */
  private async followChapter(task: CmdTask): Promise<void> {
    const { ModelTask, ModelTimeChange } = Game.ModelMgr;
    const states = ModelTask.getSortTimeTask().map(({ cmdTaskStatusEnum }) => cmdTaskStatusEnum);
    if (!states.includes(RUNNING)) ModelTimeChange.adjustTimeChangeStr(Game.RefMgr.RefTimeTaskChange.getData(task.refId));
    // Paid and finished, for example, asks nothing, as one reward is still to be taken; paid and
    // paid asks once. A state already known isn't asked for again, so redrawing costs no request.
    if (this.chapterState !== undefined || states.some((state) => state !== REWARDED)) return;
    const answer = await Game.AppNetwork.sendQuiet('CmdTaskTimeChangeInfoReqMsg', {});
    // Another task may have come meanwhile
    if (!answer || this.destroyed || task !== this.task) return;
    this.chapterState = answer.cmdTaskPlayerTimeChange.cmdTaskStatusEnum;
    this.showTask();
  }

  // ---- Rewards ----

  private async claim({ refId }: CmdTask): Promise<void> {
    const { AppNetwork, CtrlMgr } = Game;
    for (const gain of ['gold', 'diamond'] as const) CtrlMgr.CtrlPlayer.showPropertyChange(gain);
    // The kinds of task have different requests. Only for a chapter are the goods from the answer
    // shown in a panel; after a failed request neither is presented.
    if (this.isOfChapter) {
      const answer = await AppNetwork.send('CmdTaskTimeChangeTakeRewardReqMsg', { refId });
      if (answer) this.present(answer.cmdGoodsList.tlCmdGoods);
    } else if (await AppNetwork.send('CmdTaskTakeRewardReqMsg', { refId })) this.present();
  }

  /** Shows what the player has got, and then the next step. */
  private present(goods?: readonly CmdGoods[]): void {
    if (this.destroyed) return;
    if (goods) void Game.CtrlMgr.CtrlTip.showPanelShowReward(goods);
    // The finger is only wished for here: it waits until the panel with the reward is closed.
    this.inmediatelyShowFinger();
  }

  // ---- The day ----

  private beginDay(): void {
    // Sets the count to 0 at once, with yesterday's total, and corrects both when the answer
    // comes.
    this.showToday({ completeNumberByDay: 0 });
    void this.askToday();
  }

  /** The army has no tasks for beginners. */
  private async askToday(): Promise<void> {
    if (!Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('taskCaptain')) return;
    const answer = await Game.AppNetwork.sendQuiet('CmdTaskCaptainInfoReqMsg', {});
    if (!answer || this.destroyed) return;
    // The total has to be stored first, because showToday() writes nothing while it is 0.
    this.most = answer.tlCmdTaskCaptain.length;
    this.showToday(answer.cmdTaskPlayerCaptain);
  }

  private showToday({ completeNumberByDay: count }: Partial<CmdTaskPlayerCaptain>): void {
    // An event without this count leaves the text as it is, and so does a count that comes before
    // the total is known.
    if (count === undefined || !this.most) return;
    this.com.tm('组件_任务', '按钮_主线任务', '文本_完成度').text = FW.G_W('今日 {0}/{1}', count, this.most);
  }

  // ---- Where it stands ----

  override updateLoop(): void {
    // Without a task there is no next step, so the finger doesn't even count.
    if (this.task) this.finger.tick();
  }

  private refrshFunctionState(area?: FunctionOpenType): void {
    // The list of functions is drawn together with the task, so this area needs the full update
    // and leaves the visibility of the task part alone.
    if (area === FunctionOpenType.mainCityFunctonList) return this.updateMainTaskInfo();
    const isOpen = Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('mainCityDownFuncion_task');
    this.com.tmc('任务显示').isOn = isOpen;
  }

  /** Makes room for the panel in which buildings are chosen. */
  private rise(page: 'yes' | 'no'): void {
    this.com.tmc('显示建筑界面').selectedPage = page;
  }
}
