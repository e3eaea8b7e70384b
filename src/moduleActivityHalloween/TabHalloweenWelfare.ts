import { TabActivityTypeReward } from '../script/controller/ActivityCommon/TabActivityTypeReward';
import { Game } from '../script/Game';

export class TabHalloweenWelfare extends TabActivityTypeReward {
  static override readonly __cname: string = 'TabHalloweenWelfare';

  protected readonly table = 'halloweenSign';

  getPoolUrl() {
    return 'ui://activityHalloween/组件_万圣活动_福利' as const;
  }

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityHalloweenSignInfoReqMsg', { activityId: this.activityId }, this);
  }

  protected take(day: number) {
    return Game.AppNetwork.send('CmdActivityHalloweenRewardDailyReqMsg', { activityId: this.activityId, day });
  }
}
