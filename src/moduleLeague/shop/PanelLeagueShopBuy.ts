/*
 * Fits the common purchase panel to the league's shop. It supplies the row of the ware, the league
 * contribution as the player's means, and the request that places the order; the rest comes from
 * PanelBuyWare.
 */
import type { CmdGoods, CmdShopGoods } from '../../netProto/messages';
import { PanelBuyWare } from '../../script/controller/common/medals/PanelBuyWare';
import type { Ware } from '../../script/controller/common/medals/showWare';
import { Game } from '../../script/Game';

/** Sells some of one thing in the league's shop. */
export class PanelLeagueShopBuy extends PanelBuyWare {
  static override readonly __cname: string = 'PanelLeagueShopBuy';

  getPoolUrl() {
    return 'ui://league/组件_联盟_商店购买' as const;
  }

  override init(offer: CmdShopGoods): void {
    super.init(offer);
  }

  /**
   * The row has to exist, which holds for offers from PanelLeagueShop, as it lists no others.
   */
  protected wareOf(refId: number): Ware {
    return Game.RefMgr.RefShopLeague.getData(refId)!;
  }

  protected get merit(): number {
    return Game.ModelMgr.ModelLeague.getCmdPlayerLeagueInfo()?.leagueContribution ?? 0;
  }

  /**
   * Gives undefined when no answer came, which differs from an empty list of goods.
   */
  protected async order(refId: number, number: number): Promise<readonly CmdGoods[] | undefined> {
    return (await Game.AppNetwork.send('CmdLeagueShopBuyReqMsg', { refId, number }, this))?.cmdGoodsList.tlCmdGoods;
  }
}
