/*
 * Fits the shared reward page to May Day with its table, its view and the requests that ask for
 * the state and take one day's reward.
 */
import { TabActivityTypeReward } from '../../script/controller/ActivityCommon/TabActivityTypeReward';
import { Game } from '../../script/Game';

export class TabMayDayWelfare extends TabActivityTypeReward {
  static override readonly __cname: string = 'TabMayDayWelfare';

  protected readonly table = 'laborSign';

  getPoolUrl() {
    return 'ui://activityMayDay/组件_劳动节_劳动福利' as const;
  }

  /** Up to the server. */
  override checkIsOpen(): boolean {
    // The client never closes the page by date, so rewards can still be asked for after the
    // festival.
    return true;
  }

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityLaborSignInfoReqMsg', { activityId: this.activityId }, this);
  }

  protected take(day: number) {
    return Game.AppNetwork.send('CmdActivityLaborRewardDailyReqMsg', { activityId: this.activityId, day });
  }
}
