import { TabActivityTypeReward } from '../script/controller/ActivityCommon/TabActivityTypeReward';
import { Game } from '../script/Game';

/** Gifts for each day on which the player comes. */
export class TabActivityChristMas2020Reward extends TabActivityTypeReward {
  static override readonly __cname: string = 'TabActivityChristMas2020Reward';

  protected readonly table = 'chrismas2020Sign';

  getPoolUrl() {
    return 'ui://activityChristMas2020/组件_圣诞节2020_福利' as const;
  }

  override checkIsOpen(): boolean {
    return super.checkIsOpen() || this.leaveAsOver();
  }

  protected ask() {
    return Game.AppNetwork.send('CmdActivityChrismas2020SignInfoReqMsg', { activityId: this.activityId }, this);
  }

  protected take(day: number) {
    return Game.AppNetwork.send('CmdActivityChrismas2020SignRewardReqMsg', { activityId: this.activityId, day });
  }
}
