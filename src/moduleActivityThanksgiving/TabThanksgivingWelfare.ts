import { TabActivityTypeReward } from '../script/controller/ActivityCommon/TabActivityTypeReward';
import { Game } from '../script/Game';

export class TabThanksgivingWelfare extends TabActivityTypeReward {
  static override readonly __cname: string = 'TabThanksgivingWelfare';

  protected readonly table = 'thanksgivingSign';

  getPoolUrl() {
    return 'ui://activityThanksgiving/组件_感恩节_福利' as const;
  }

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityThanksgivingSignInfoReqMsg', { activityId: this.activityId }, this);
  }

  protected take(day: number) {
    return Game.AppNetwork.send('CmdActivityThanksgivingRewardDailyReqMsg', { activityId: this.activityId, day });
  }
}
