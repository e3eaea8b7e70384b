import { TabActivityTypeSupriseDiscount } from '../script/controller/ActivityCommon/TabActivityTypeSupriseDiscount';
import { Game } from '../script/Game';

export class TabActivityChristMas2020Suprise extends TabActivityTypeSupriseDiscount {
  static override readonly __cname: string = 'TabActivityChristMas2020Suprise';

  protected readonly packTable = 'chrismas2020Recharge';
  protected override readonly fromType = 'rechargeActivityMix';

  getPoolUrl() {
    return 'ui://activityChristMas2020/组件_圣诞节2020_惊喜' as const;
  }

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityChrismas2020RechargeInfoReqMsg', { activityId: this.activityId }, this);
  }

  protected openBox() {
    return Game.AppNetwork.send('CmdActivityChrismas2020PrivilegeOpenReqMsg', { activityId: this.activityId }, this);
  }
}
