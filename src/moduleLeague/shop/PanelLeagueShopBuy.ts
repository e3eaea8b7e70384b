import { FW } from '../../framework/FW';
import type { CmdShopGoods } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { closeWithoutLeague } from '../rallies/closeWithoutLeague';

/** Asks how many the player wants. */
export class PanelLeagueShopBuy extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLeagueShopBuy';

  private count = 1;

  getPoolUrl() {
    return 'ui://league/组件_联盟_商店购买' as const;
  }

  init(offer: CmdShopGoods): void {
    closeWithoutLeague(this);
    const { com } = this;
    const { goods, limitNumber, priceValue } = Game.RefMgr.RefShopLeague.getData(offer.refId)!;
    const [first] = goods;
    const contribution = Game.ModelMgr.ModelLeague.getCmdPlayerLeagueInfo()?.leagueContribution ?? 0;
    if (first) com.tm('组件_通用_物品').updateByRefId(first.refId, first.number);
    com.tm('文本_名称').text = (first && Game.RefMgr.RefGoods.getRef(first.refId)?.name) ?? '';
    com.tm('文本_单价').text = FW.G_W('单价： ') + priceValue;
    com.tm('组件_数量选择').setCallback({ changeCount: (count) => this.choose(count, priceValue) });
    com.tm('组件_数量选择').initData(1, Math.min(limitNumber - offer.buyTimes, Math.floor(contribution / priceValue)));
    com.tm('按钮_购买').setClick(this, this.buy, [offer, limitNumber]);
  }

  /** Whoever can't pay for one is told so by the server. */
  private choose(count: number, each: number): void {
    this.count = Math.max(1, count);
    this.com.tm('文本_总价').text = FW.G_W('总价： ') + this.count * each;
    this.com.tm('按钮_购买', '文本_价格').text = this.count * each;
  }

  private async buy({ buyTimes, refId }: CmdShopGoods, limit: number): Promise<void> {
    if (buyTimes >= limit) {
      Game.showTip(FW.G_W('暂无购买次数,请等待商店刷新'));
      return this.closePanel();
    }
    const answer = await Game.AppNetwork.send('CmdLeagueShopBuyReqMsg', { refId, number: this.count }, this);
    if (!answer) return;
    await this.closePanel();
    await Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
  }
}
