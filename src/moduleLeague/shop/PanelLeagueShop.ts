import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdLeagueShopInfoRspMsg, CmdShopGoods } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import { HOUR } from '../../script/utils/serverCalendar';
import { sortBy } from '../../script/utils/sortBy';
import type { ShowRows, ViewAt } from '../../uikit';
import { closeWithoutLeague } from '../rallies/closeWithoutLeague';

/** Sells for contribution what members need. */
export class PanelLeagueShop extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLeagueShop';

  private showOffers!: ShowRows<CmdShopGoods>;

  getPoolUrl() {
    return 'ui://league/组件_联盟_商店' as const;
  }

  init(): void {
    closeWithoutLeague(this);
    this.showOffers = this.com.tm('列表_商品列表').initVirtualList(this, this.renderGoods, this.onClickGoods);
    this.showOffers([]);
    void this.ask();
  }

  override becomeTop(opened: boolean): void {
    if (!opened) void this.ask();
  }

  private async ask(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdLeagueShopInfoReqMsg', {}, this);
    if (answer) this.show(answer);
  }

  private show({ refreshTime, tlCmdShopGoods }: CmdLeagueShopInfoRspMsg): void {
    const { RefShopConfig, RefShopLeague } = Game.RefMgr;
    const known = tlCmdShopGoods.filter(({ refId }) => RefShopLeague.getData(refId));
    this.showOffers(sortBy(known, ({ refId }) => [RefShopLeague.getData(refId)!.order]));
    this.com.tm('文本_贡献').text = Game.ModelMgr.ModelLeague.getCmdPlayerLeagueInfo()?.leagueContribution ?? 0;
    const [first = 0, second = 0] = RefShopConfig.setting('refreshLeagueShopDailyHours') ?? [];
    countdown(this, {
      until: () => refreshTime + (second - first) * HOUR,
      tick: (seconds) => (this.com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr4(seconds)),
      ask: this.ask,
    });
  }

  private renderGoods(_index: number, item: ViewAt<'ui://league/组件_联盟_商品'>, { buyTimes, refId }: CmdShopGoods): void {
    const { goods, limitNumber, priceValue } = Game.RefMgr.RefShopLeague.getData(refId)!;
    const [first] = goods;
    const cell = item.tm('组件_通用_物品');
    cell.notShowTips = true;
    if (first) cell.updateByRefId(first.refId, first.number);
    item.tm('文本_名称').text = (first && Game.RefMgr.RefGoods.getRef(first.refId)?.name) ?? '';
    item.tm('文本_需要贡献').text = priceValue;
    item.tm('文本_剩余数量').text = FW.G_W('剩余:{0}', limitNumber - buyTimes);
  }

  private onClickGoods(_item: object, _index: number, offer: CmdShopGoods): void {
    const isSoldOut = offer.buyTimes >= Game.RefMgr.RefShopLeague.getData(offer.refId)!.limitNumber;
    if (isSoldOut) Game.showTip(FW.G_W('暂无购买次数,请等待商店刷新'));
    else void Game.CtrlMgr.CtrlLeague!.showPanelLeagueShopBuy(offer);
  }
}
