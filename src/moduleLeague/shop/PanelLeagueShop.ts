/*
 * Lists the goods of the league's shop, with the player's contribution and the time until new ones
 * come. `ask` fetches the stock and `show` draws it: at opening, when the panel comes back to the
 * top, and when `countdown` calls for it. A tap on goods that aren't sold out opens the purchase
 * panel with the offer as the server sent it.
 */
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdLeagueShopInfoRspMsg, CmdShopGoods } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { isSoldOut, showWare } from '../../script/controller/common/medals/showWare';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import { HOUR } from '../../script/utils/serverCalendar';
import { sortBy } from '../../script/utils/sortBy';
import type { ShowRows, ViewAt } from '../../uikit';

/** Sells for contribution what members need. */
export class PanelLeagueShop extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLeagueShop';

  private showOffers!: ShowRows<CmdShopGoods>;

  getPoolUrl() {
    return 'ui://league/组件_联盟_商店' as const;
  }

  init(): void {
    this.showOffers = this.com
      .tm('列表_商品列表')
      .initVirtualList(this, this.renderGoods, this.onClickGoods)
      .keyedBy(({ refId }) => refId);
    // Clears what a pooled view may still show until the answer is there.
    this.showOffers([]);
    void this.ask();
  }

  override becomeTop(opened: boolean): void {
    // At opening `init` has asked already.
    if (!opened) void this.ask();
  }

  private async ask(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdLeagueShopInfoReqMsg', {}, this);
    if (answer) this.show(answer);
  }

  private show({ refreshTime, tlCmdShopGoods }: CmdLeagueShopInfoRspMsg): void {
    const { RefShopConfig, RefShopLeague } = Game.RefMgr;
    // Goods without a row in the table are dropped here; the lookups with `!` below rely on that.
    const known = tlCmdShopGoods.filter(({ refId }) => RefShopLeague.getData(refId));
    this.showOffers(sortBy(known, ({ refId }) => [RefShopLeague.getData(refId)!.order]));
    this.com.tm('文本_贡献').text = Game.ModelMgr.ModelLeague.getCmdPlayerLeagueInfo()?.leagueContribution ?? 0;
    // The gap between the first two hours is the length of a round: with 8 and 20 it ends 12 hours
    // after `refreshTime`. Without the setting the gap is 0.
    const [first = 0, second = 0] = RefShopConfig.setting('refreshLeagueShopDailyHours') ?? [];
    countdown(this, {
      until: () => refreshTime + (second - first) * HOUR,
      tick: (seconds) => (this.com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr4(seconds)),
      ask: this.ask,
    });
  }

  private renderGoods(_index: number, card: ViewAt<'ui://league/组件_联盟_商品'>, { buyTimes, refId }: CmdShopGoods): void {
    showWare(card, Game.RefMgr.RefShopLeague.getData(refId)!, buyTimes);
  }

  private onClickGoods(_card: object, _index: number, offer: CmdShopGoods): void {
    if (!isSoldOut(Game.RefMgr.RefShopLeague.getData(offer.refId)!, offer.buyTimes))
      void Game.CtrlMgr.CtrlLeague!.showPanelLeagueShopBuy(offer);
  }
}
