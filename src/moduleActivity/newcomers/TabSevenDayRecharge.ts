import type { CmdActivityTime, CmdPlayerActivitySevenRecharge } from '../../netProto/messages';
import { TabBgActivityBase } from '../../script/controller/ActivityCommon/TabBgActivityBase';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { Game } from '../../script/Game';
import type { NoobWelfare } from '../../script/ref/rows/activities';
import { Tiers } from './Tiers';

/** Rewards for all that players buy while it lasts. */
export class TabSevenDayRecharge extends TabBgActivityBase<NoobWelfare, CmdPlayerActivitySevenRecharge> {
  static override readonly __cname: string = 'TabSevenDayRecharge';

  protected readonly table = 'rechargeSeven';
  private tiers!: Tiers;

  getPoolUrl() {
    return 'ui://activity/组件_活动_7日累充' as const;
  }

  override init(button: HubButton): void {
    this.tiers = new Tiers(this.com, this);
    super.init(button);
  }

  protected override showPeriod(time: CmdActivityTime): void {
    this.tiers.showTime(time);
  }

  protected updateActivity(
    rows: readonly NoobWelfare[],
    own: CmdPlayerActivitySevenRecharge = { sevenRechargeNum: 0, tlId: [] },
  ): void {
    this.tiers.show(rows, own);
  }

  async claim(id: number) {
    const { activityId } = this;
    const answer = await Game.AppNetwork.send('CmdActivitySevenRechargeRewardReqMsg', { activityId, id }, this);
    return answer && { cmdGoodsList: answer.cmdGoodsList, own: answer.cmdPlayerActivitySevenRecharge };
  }
}
