import { TabFestivalTasks } from '../../script/controller/ActivityCommon/TabFestivalTasks';
import { Game } from '../../script/Game';
import type { NamedTask } from '../../script/ref/rows/tasks';

const TABLE = 'childrenDayTask';

export class TabChildrensDayTask extends TabFestivalTasks {
  static override readonly __cname: string = 'TabChildrensDayTask';

  getPoolUrl() {
    return 'ui://activityChildrensDay/组件_儿童节_轻松任务' as const;
  }

  protected async load() {
    const { activityId } = this;
    const [tables, answer] = await Promise.all([
      Game.ModelMgr.ModelActivity.getActivityTables(activityId, [TABLE]),
      Game.AppNetwork.sendQuiet('CmdActivityChildrenDayTaskInfoReqMsg', { activityId }, this),
    ]);
    return tables && answer && { rows: tables.getData<NamedTask>(TABLE) ?? [], states: answer.tlCmdActivityTask };
  }

  protected take(refId: number) {
    return Game.AppNetwork.send('CmdActivityChildrenDayTaskRewardReqMsg', { refId, activityId: this.activityId });
  }
}
