/*
 * Gives the inherited task list its table, its view and its two requests: `ask` fetches how far
 * the tasks are, and `take` claims the reward of one, named by its `refId`.
 */
import { TabToldTasks } from '../../script/controller/ActivityCommon/TabToldTasks';
import { Game } from '../../script/Game';

export class TabChildrensDayTask extends TabToldTasks {
  static override readonly __cname: string = 'TabChildrensDayTask';

  protected readonly table = 'childrenDayTask';

  getPoolUrl() {
    return 'ui://activityChildrensDay/组件_儿童节_轻松任务' as const;
  }

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityChildrenDayTaskInfoReqMsg', { activityId: this.activityId }, this);
  }

  protected take(refId: number) {
    return Game.AppNetwork.send('CmdActivityChildrenDayTaskRewardReqMsg', { refId, activityId: this.activityId });
  }
}
