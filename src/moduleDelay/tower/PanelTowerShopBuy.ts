import type { CmdGoods } from '../../netProto/messages';
import { PanelBuyWare } from '../../script/controller/common/medals/PanelBuyWare';
import type { Ware } from '../../script/controller/common/medals/showWare';
import { Game } from '../../script/Game';

/** Sells some of one thing in the tower's shop. */
export class PanelTowerShopBuy extends PanelBuyWare {
  static override readonly __cname: string = 'PanelTowerShopBuy';

  getPoolUrl() {
    return 'ui://tower/组件_通天塔_商店购买' as const;
  }

  protected wareOf(refId: number): Ware {
    return Game.RefMgr.RefTowerShop.getData(refId)!;
  }

  protected get merit(): number {
    return Game.ModelMgr.ModelPlayer.getNumPropertyByKey('exploit');
  }

  protected async order(refId: number, number: number): Promise<readonly CmdGoods[] | undefined> {
    return (await Game.AppNetwork.send('CmdTowerShopBuyReqMsg', { refId, number }, this))?.cmdGoodsList.tlCmdGoods;
  }
}
