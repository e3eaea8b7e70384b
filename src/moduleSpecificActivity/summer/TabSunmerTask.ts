import { TabToldTasks } from '../../script/controller/ActivityCommon/TabToldTasks';
import { Game } from '../../script/Game';

/** Small jobs on the beach, for seashells. */
export class TabSunmerTask extends TabToldTasks {
  static override readonly __cname: string = 'TabSunmerTask';

  protected readonly table = 'coolSummerTask';

  getPoolUrl() {
    return 'ui://activitySummer/组件_夏日活动_福利' as const;
  }

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityCoolSummerTaskInfoReqMsg', { activityId: this.activityId }, this);
  }

  protected take(refId: number) {
    return Game.AppNetwork.send('CmdActivityCoolSummerTaskRewardReqMsg', { refId, activityId: this.activityId });
  }
}
