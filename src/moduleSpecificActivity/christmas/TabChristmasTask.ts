import { TabFestivalTasks } from '../../script/controller/ActivityCommon/TabFestivalTasks';
import { Game } from '../../script/Game';
import { RefActivityData } from '../../script/model/activity/RefActivityData';
import type { NamedTask } from '../../script/ref/rows/tasks';

/** What is to do around the house brings candy canes. */
export class TabChristmasTask extends TabFestivalTasks {
  static override readonly __cname: string = 'TabChristmasTask';

  getPoolUrl() {
    return 'ui://activityChristmas/组件_圣诞活动_圣诞任务' as const;
  }

  protected async load() {
    const answer = await Game.AppNetwork.sendQuiet('CmdActivityChristmasTaskInfoReqMsg', { activityId: this.activityId }, this);
    if (!answer) return undefined;
    const rows = RefActivityData.parseActivityData(answer.content).getData<NamedTask>('christmasTask') ?? [];
    return { rows, states: answer.tlCmdActivityTask };
  }

  protected take(refId: number) {
    return Game.AppNetwork.send('CmdActivityChristmasTaskRewardReqMsg', { refId, activityId: this.activityId });
  }
}
