/*
 * Shows the tasks of a hero event with their progress and hands out their rewards, for either kind
 * of the event. isNew decides on the table, the title and where onGoTo leads, and the subclass
 * does no more than turn it off. updateView fetches the tables and the task states; renderItem
 * then joins each row with its state. onGetReward puts a single new state in place and refreshes
 * the list, without loading everything again.
 */
import { FW } from '../../framework/FW';
import type { CmdActivityTask } from '../../netProto/messages';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import { Game } from '../../script/Game';
import type { RefActivityData } from '../../script/model/activity/RefActivityData';
import type { NamedTask } from '../../script/ref/rows/tasks';
import type { ViewAt } from '../../uikit';
import { checkOpen, heroName, toDraws } from './event';

/** Tasks about a hero who is there for a time. */
export class TabActivityHeroLimitLevelUp extends TabActivityBase {
  static override readonly __cname: string = 'TabActivityHeroLimitLevelUp';

  /** The kind of the event to which the page belongs. Both may be open. */
  protected readonly isNew: boolean = true;
  private tables: RefActivityData | undefined;
  /**
   * Task states by refId, which is the id of the table row.
   */
  private states = new Map<number, CmdActivityTask>();

  getPoolUrl() {
    return 'ui://activityZhaomu/组件_活动_英雄升级' as const;
  }

  override release(): void {
    this.tables?.destroy();
  }

  override async updateView(): Promise<void> {
    if (!checkOpen(this.button)) return;
    this.com.tm('组件_宣传背景').showHero(Game.ModelMgr.ModelHeroLimitTimeRecruit.getHeroRefId());
    const { activityId } = this;
    const answer = await Game.AppNetwork.send('CmdActivityDrawcardLimitTaskInfoReqMsg', { activityId }, this);
    // The page may have been closed during the request, and its views must not be filled then.
    if (!answer || this.isDestroyed()) return;
    this.tables = Game.ModelMgr.ModelActivity.parseActivityInfoRef(this.tables, answer.content);
    this.states = new Map(answer.cmdPlayerActivityDrawcardTask.tlCmdActivityTask.map((task) => [task.refId, task]));
    this.com.tm('文本_名字').fill({ name: heroName(), type: this.isNew ? FW.G_W('英雄升级') : FW.G_W('招募次数') });
    const rows = this.tables.getData<NamedTask>(this.isNew ? 'drawcardLimitTask' : 'drawcardLimitOldTask') ?? [];
    this.com.tm('list').initVirtualList(this, this.renderItem)(rows);
  }

  private renderItem(_index: number, row: ViewAt<'ui://activityZhaomu/组件_活动_英雄升级_行'>, task: NamedTask): void {
    const { CtrlCommon } = Game.CtrlMgr;
    // Undefined for a task the server sent no state for; it is passed on to the helpers like that.
    const state = this.states.get(task.id);
    row.tm('组件_任务描述').text = FW.G_W(task.name, heroName());
    CtrlCommon.loadListItemReward(row, task.rewards);
    // The number of the first condition is the goal, so each row needs at least one condition.
    CtrlCommon.loadTaskPrg(row, task.completeCondition[0]!.number, state);
    // Called with the page as this, so that the helper works on the page and not on CtrlCommon.
    CtrlCommon.loadTaskStatus.call(this, row, state);
  }

  onGoTo(): void {
    void toDraws(this.button, this.isNew);
  }

  async onGetReward(refId: number): Promise<void> {
    // The event can end while the list is open, so this is checked before the reward is asked for.
    if (!checkOpen(this.button)) return;
    const question = { activityId: this.activityId, refId };
    const answer = await Game.AppNetwork.send('CmdActivityDrawcardLimitTaskRewardReqMsg', question, this);
    if (!answer || this.isDestroyed()) return;
    // The answer holds the new state of this one task, which must be stored before the refresh
    // draws it.
    this.states.set(refId, answer.cmdActivityTask);
    this.com.tm('list').refreshVirtualList();
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
  }
}

/** The same for the older kind of the event. */
export class TabActivityHeroLimitTimes extends TabActivityHeroLimitLevelUp {
  static override readonly __cname: string = 'TabActivityHeroLimitTimes';

  /**
   * Makes updateView read drawcardLimitOldTask and use the title 招募次数.
   */
  protected override readonly isNew = false;
}
