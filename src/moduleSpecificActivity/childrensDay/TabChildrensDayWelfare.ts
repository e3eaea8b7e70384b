/*
 * Gives the inherited list of daily rewards its table, view and requests; `take` names a reward by
 * its day.
 */
import { TabActivityTypeReward } from '../../script/controller/ActivityCommon/TabActivityTypeReward';
import { Game } from '../../script/Game';

export class TabChildrensDayWelfare extends TabActivityTypeReward {
  static override readonly __cname: string = 'TabChildrensDayWelfare';

  protected readonly table = 'childrenDaySign';

  getPoolUrl() {
    return 'ui://activityChildrensDay/组件_儿童节_欢乐福利' as const;
  }

  /** Up to the server. */
  override checkIsOpen(): boolean {
    // Replaces the inherited check, so that the client holds no claim back by its own reckoning of
    // time.
    return true;
  }

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityChildrenDaySignInfoReqMsg', { activityId: this.activityId }, this);
  }

  protected take(day: number) {
    return Game.AppNetwork.send('CmdActivityChildrenDayRewardDailyReqMsg', { activityId: this.activityId, day });
  }
}
