/*
 * Joins two sources into the goals that the shared list shows: the fixed table says what there is
 * to reach, and the server's tasks say how far the player has come. ask() fills the tasks, goals()
 * matches them to the table by id, and take() updates the one whose reward was handed out.
 */
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { CmdTaskStatusEnum } from '../../netProto/CmdInterface';
import type { CmdTaskConsumeLimit } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { TabGoals } from '../../script/controller/ActivityCommon/TabGoals';
import type { Goal } from '../../script/controller/ActivityCommon/TabGoals';

/** Rewards for the diamonds that the player spends on some days of the week. */
export class TabConsume extends TabGoals {
  static override readonly __cname: string = 'TabConsume';

  private tasks: readonly CmdTaskConsumeLimit[] = [];

  getPoolUrl() {
    return 'ui://shopConsume/组件_活动_消费' as const;
  }

  protected override showPeriod(): void {
    const { com } = this;
    const { ModelActivity } = Game.ModelMgr;
    const days = Game.RefMgr.RefGameConfig.setting('consumeAccumLititOpenDay');
    const { strTimeEnd, strTimeStart, timeEnd, timeStart } = ModelActivity.getTimeStartEnd(days);
    com.tm('文本_开始时间').text = strTimeStart;
    com.tm('文本_结束时间').text = strTimeEnd;
    com.tm('文本_时间3').text = TimeUtil.time2String2Time(timeStart);
    com.tm('文本_时间4').text = TimeUtil.time2String2Time(timeEnd);
  }

  protected async ask(): Promise<boolean> {
    const answer = await Game.AppNetwork.sendQuiet('CmdTaskConsumeLimitInfoReqMsg', {}, this);
    // A failed request keeps the tasks of the last answer, and false tells the caller so.
    if (answer) this.tasks = answer.tlCmdTaskConsumeLimit;
    return !!answer;
  }

  protected goals(): Goal[] {
    return Game.RefMgr.RefTaskConsumeLimit.getTlRef().map(({ data: { completeCondition, detail, id, rewards } }) => {
      // The table leads, so a row without a task from the server still appears, as 0 of its target
      // and uncomplete. The same happens to all rows before the first answer.
      const task = this.tasks.find(({ refId }) => refId === id);
      return {
        id,
        words: detail,
        rewards,
        count: Number(task?.tlCmdTaskCondition[0]?.number ?? 0),
        target: completeCondition[0]?.number ?? 0,
        status: task?.cmdTaskStatusEnum ?? CmdTaskStatusEnum.TaskStatus_uncomplete,
      };
    });
  }

  protected async take(refId: number) {
    const answer = await Game.AppNetwork.send('CmdTaskConsumeLimitTakeRewardReqMsg', { refId }, this);
    if (!answer) return undefined;
    const { cmdTaskStatusEnum } = answer.cmdTaskConsumeLimit;
    // The answer brings the new state of one task, so the others are carried over as they are and
    // the counts stay. A new array is built because the list is readonly.
    this.tasks = this.tasks.map((task) => (task.refId === refId ? { ...task, cmdTaskStatusEnum } : task));
    return answer.cmdGoodsList.tlCmdGoods;
  }

  protected override async onGo({ id }: Goal): Promise<void> {
    const task = Game.RefMgr.RefTaskConsumeLimit.getData(id);
    // The goal carries no condition to go by, so the table row is looked up again; an unknown id
    // does nothing.
    if (task) await Game.CtrlMgr.CtrlCondition.onClickGo(undefined, task.completeCondition);
  }
}
