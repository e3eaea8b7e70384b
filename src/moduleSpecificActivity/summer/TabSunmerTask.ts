import { TabFestivalTasks } from '../../script/controller/ActivityCommon/TabFestivalTasks';
import { Game } from '../../script/Game';
import type { NamedTask } from '../../script/ref/rows/tasks';

/** Small jobs on the beach, for seashells. */
export class TabSunmerTask extends TabFestivalTasks {
  static override readonly __cname: string = 'TabSunmerTask';

  getPoolUrl() {
    return 'ui://activitySummer/组件_夏日活动_福利' as const;
  }

  /** Up to the server. */
  override checkIsOpen(): boolean {
    return true;
  }

  protected async load() {
    const { activityId } = this;
    const [tables, answer] = await Promise.all([
      Game.ModelMgr.ModelActivity.getActivityTables(activityId, ['coolSummerTask']),
      Game.AppNetwork.sendQuiet('CmdActivityCoolSummerTaskInfoReqMsg', { activityId }, this),
    ]);
    if (!tables || !answer) return undefined;
    const { tlCmdActivityTask: states } = answer;
    // Not all tasks of the table are for everybody
    const rows = (tables.getData<NamedTask>('coolSummerTask') ?? []).filter(({ id }) => states.some(({ refId }) => refId === id));
    return { rows, states };
  }

  protected take(refId: number) {
    return Game.AppNetwork.send('CmdActivityCoolSummerTaskRewardReqMsg', { refId, activityId: this.activityId });
  }
}
