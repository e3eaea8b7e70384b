import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { Game } from '../../script/Game';
import { Tiers } from './Tiers';

/** Rewards for all that newcomers buy. */
export class TabOpenServerRecharge extends TabActivityBase {
  static override readonly __cname: string = 'TabOpenServerRecharge';

  private tiers!: Tiers;
  private bought = 0;

  getPoolUrl() {
    return 'ui://activity/组件_活动_开服累充' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    this.tiers = new Tiers(this.com, this, Game.RefMgr.RefGameConfig.setting('diamondExchangeRate'));
  }

  override async updateView(): Promise<void> {
    const told = await Game.AppNetwork.sendQuiet('CmdNoobWelfareInfoReqMsg', {}, this);
    if (!told || this.isDestroyed()) return;
    this.tiers.showTime(told.cmdActivityTime);
    this.tiers.show(
      Game.RefMgr.RefNoobWelfare.getTlRef().map(({ data }) => data),
      told,
    );
    this.bought = told.sevenRechargeNum;
  }

  async claim(id: number) {
    const answer = await Game.AppNetwork.send('CmdNoobWelfareTakeRewardReqMsg', { id }, this);
    return answer && { cmdGoodsList: answer.cmdGoodsList, own: { sevenRechargeNum: this.bought, tlId: answer.tlId } };
  }
}
