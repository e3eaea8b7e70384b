/*
 * Supplies the shared reward page with the sign-in table of New Year, a view and two requests. The
 * quiet one, ask, fetches the state, and take claims the reward of the given day.
 */
import { TabActivityTypeReward } from '../script/controller/ActivityCommon/TabActivityTypeReward';
import { Game } from '../script/Game';

export class TabActivityNewYearWelfare extends TabActivityTypeReward {
  static override readonly __cname: string = 'TabActivityNewYearWelfare';

  protected readonly table = 'newYear2021Sign';

  getPoolUrl() {
    return 'ui://activityNewYear2021/组件_元旦节_福利' as const;
  }

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityNewYear2021SignInfoReqMsg', { activityId: this.activityId }, this);
  }

  protected take(day: number) {
    return Game.AppNetwork.send('CmdActivityNewYear2021RewardDailyReqMsg', { activityId: this.activityId, day });
  }
}
