/*
 * Shows the recruiting tasks of the day and pays for those that are done. The rows come from the
 * table and the progress from the server: ask keeps the server's tasks, goals joins the two by id,
 * and take puts the one renewed task in place of the old. Each update first checks the day, and
 * once it is over the tab removes itself instead of asking.
 */
import { FW } from '../../framework/FW';
import { CmdTaskStatusEnum } from '../../netProto/CmdInterface';
import type { CmdActivityTask } from '../../netProto/messages';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { showTimes } from '../../script/controller/ActivityCommon/showTimes';
import { TabGoals } from '../../script/controller/ActivityCommon/TabGoals';
import type { Goal } from '../../script/controller/ActivityCommon/TabGoals';
import { isRecruitDay } from '../../script/controller/redDot/openPages';
import { Game } from '../../script/Game';
import { DAY, midnight } from '../../script/utils/serverCalendar';

/** On one day of the week recruiting brings rewards of its own. */
export class TabZhaoMu extends TabGoals {
  static override readonly __cname: string = 'TabZhaoMu';

  private tasks: readonly CmdActivityTask[] = [];

  getPoolUrl() {
    return 'ui://activity/组件_活动_招募活动' as const;
  }

  override init({ btnKey }: HubButton): void {
    super.init();
    this.com.tm('组件_宣传背景').updateByKey(btnKey);
    // The time shown runs from the last midnight of the server calendar to the next.
    showTimes(this.com, { startTime: midnight(), endTime: midnight() + DAY });
  }

  /** It leaves its screen with the day. */
  protected override async updateView(): Promise<void> {
    // The day is judged at each update, so a page left open past midnight goes at the next one.
    if (isRecruitDay()) return super.updateView();
    Game.showTip(FW.G_W('活动已结束'));
    Game.CtrlMgr.CtrlActivityCommon.delActivityTab(this.className);
  }

  /**
   * If no answer comes, the tasks of the last one are kept.
   */
  protected async ask(): Promise<boolean> {
    const answer = await Game.AppNetwork.sendQuiet('CmdActivityDrawcardTaskInfoReqMsg', {}, this);
    if (answer) this.tasks = answer.tlCmdActivityTask;
    return !!answer;
  }

  /**
   * A row without a task shows 0 and is marked as unknown, which tells it from a task that really
   * stands at 0. Twelve recruits against targets of 5, 10 and 20 give counts of 5, 10 and 12, so
   * the largest, 12, is shown as the total. The 0 in Math.max covers an empty table, which would
   * give -Infinity.
   */
  protected goals(): Goal[] {
    const goals = Game.RefMgr.RefTaskDrawcard.getTlRef().map(({ data: { completeCondition, id, rewards, taskDesc } }) => {
      const task = this.tasks.find(({ refId }) => refId === id);
      return {
        id,
        words: taskDesc,
        rewards,
        count: Number(task?.tlCmdTaskCondition[0]?.number ?? 0),
        target: completeCondition[0]?.number ?? 0,
        status: task?.cmdTaskStatusEnum ?? CmdTaskStatusEnum.TaskStatus_uncomplete,
        isUnknown: !task,
      };
    });
    // Each task counts up to its own target
    this.com.tm('文本_次数').fill({ count: Math.max(0, ...goals.map(({ count }) => count)) });
    return goals;
  }

  protected async take(refId: number) {
    const answer = await Game.AppNetwork.send('CmdActivityDrawcardTaskRewardReqMsg', { refId }, this);
    if (answer) this.tasks = this.tasks.map((task) => (task.refId === refId ? answer.cmdActivityTask : task));
    return answer?.cmdGoodsList.tlCmdGoods;
  }

  /**
   * Go by the use here, not the name: the panel opens when isFunctionLimitByKey returns true.
   */
  protected override async onGo(): Promise<void> {
    if (Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('hero', true))
      await (await Game.CtrlMgr.getCtrlHero())?.showPanelHeroRecruit();
  }
}
