/*
 * Gives a shared reward page its table and the requests that load the state and claim a day.
 */
import { TabActivityTypeReward } from '../../../script/controller/ActivityCommon/TabActivityTypeReward';
import { Game } from '../../../script/Game';

export class TabDuanwuWelfare extends TabActivityTypeReward {
  static override readonly __cname: string = 'TabDuanwuWelfare';

  protected readonly table = 'dragonBoatSign';

  getPoolUrl() {
    return 'ui://activityDuanwu/组件_端午节_福利' as const;
  }

  /** Up to the server. */
  override checkIsOpen(): boolean {
    // Open regardless of local state; whether a day can be claimed shows in the server's answers.
    return true;
  }

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityDragonBoatSignInfoReqMsg', { activityId: this.activityId }, this);
  }

  protected take(day: number) {
    return Game.AppNetwork.send('CmdActivityDragonBoatSignRewardReqMsg', { activityId: this.activityId, day });
  }
}
