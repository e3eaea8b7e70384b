import type { HubButton } from '../script/controller/ActivityCommon/hubButtons';
import { TabActivityTypeExchange } from '../script/controller/ActivityCommon/TabActivityTypeExchange';
import { RedDotType } from '../script/controller/redDot/RedDotType';
import { Game } from '../script/Game';

/** Takes snow stars. Its badge shows until the player has been here. */
export class TabActivityChristMas2020Exchange extends TabActivityTypeExchange {
  static override readonly __cname: string = 'TabActivityChristMas2020Exchange';

  protected readonly table = 'chrismas2020Exchange';

  getPoolUrl() {
    return 'ui://activityChristMas2020/组件_圣诞节2020_兑换' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDActivityChristMas2020Exchange).setNumber(0);
  }

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityChrismas2020ExchangeInfoReqMsg', { activityId: this.activityId }, this);
  }

  protected order(refId: number, num: number) {
    return Game.AppNetwork.send('CmdActivityChrismas2020ExchangeReqMsg', { refId, num, activityId: this.activityId });
  }

  protected override async doToShop(): Promise<void> {
    await (await Game.CtrlMgr.getCtrlActivityChristMas2020())?.showActivityPanel('TabActivityChristMas2020Gift');
  }
}
