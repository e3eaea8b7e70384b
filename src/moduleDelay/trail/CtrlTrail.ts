import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import type { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { PanelTrail } from './PanelTrail';
import { PanelTrailRank } from './PanelTrailRank';
import { PanelTrailTier } from './PanelTrailTier';
import { PanelTrailTierInfo } from './PanelTrailTierInfo';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlTrail: CtrlTrail;
  }
}

/** Trials: ladders of fights, whose attempts are shared. */
export class CtrlTrail extends CtrlImpl {
  static override readonly __cname: string = 'CtrlTrail';

  static get instance(): CtrlTrail {
    return only(CtrlTrail);
  }

  showPanelTrail = opens(PanelTrail);

  showPanelTrailTier = opens(PanelTrailTier);

  showPanelTrailTierInfo = opens(PanelTrailTierInfo);

  showPanelTrailRank = opens(PanelTrailRank);

  /** Has the server tell how far the player is, and what he has left of his attempts. */
  async ask(panel: AppGamePanelUsePool): Promise<boolean> {
    const answer = await Game.AppNetwork.send('CmdTrailInfoReqMsg', {}, panel);
    if (answer) Game.ModelMgr.ModelTrail.setData(answer.CmdTrail);
    return !!answer;
  }

  // ---- Attempts ----

  /** Tells how many are left. A tap offers one more. */
  loadAttackTimes(counter: ViewAt<'ui://trail/组件_次数'>): void {
    const { buyTimes, haveTimes, timesAll } = Game.ModelMgr.ModelTrail.getDataHaveTimes();
    counter.tm('文本_次数').fill({ num: haveTimes, max: timesAll });
    counter.setClick(this, this.clickBuy, [buyTimes, 1]);
  }

  /** The last price of the day stays. */
  clickBuy(buyTimes: number, count: number): void {
    const prices = Game.RefMgr.RefTrailConfig.setting('buyConsume') ?? [];
    const price = prices[buyTimes] || (prices.at(-1) ?? 0);
    void Game.CtrlMgr.CtrlTip.showPanelTip({
      tip: FW.G_W('是否确认花费{0}钻石购买{1}次试炼次数？', price, count),
      btn2Text: FW.G_W('购 买'),
      showStatusLabel: true,
      statusLabelText: FW.G_W('购买次数{0}/{1}', prices.length - buyTimes, prices.length),
      rightCallback: () => this.sendBuy(price),
    });
  }

  async sendBuy(price: number): Promise<void> {
    if (!Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(price, 'diamond', true)) return;
    const answer = await Game.AppNetwork.send('CmdTrailBuyTimesReqMsg', {}, this);
    if (!answer) return;
    Game.showTip(FW.G_W('购买成功'));
    Game.ModelMgr.ModelTrail.updateData(answer);
  }
}
