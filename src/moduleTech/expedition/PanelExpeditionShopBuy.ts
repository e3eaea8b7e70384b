import type { CmdGoods } from '../../netProto/messages';
import { PanelBuyWare } from '../../script/controller/common/medals/PanelBuyWare';
import type { Ware } from '../../script/controller/common/medals/showWare';
import { Game } from '../../script/Game';
import { honour, wares } from './wares';

/** Sells some of one thing in the expedition's shop. */
export class PanelExpeditionShopBuy extends PanelBuyWare {
  static override readonly __cname: string = 'PanelExpeditionShopBuy';

  getPoolUrl() {
    return 'ui://expedition/组件_远征行动_商店购买' as const;
  }

  protected wareOf(refId: number): Ware {
    return wares().find(({ id }) => id === refId)!;
  }

  protected get merit(): number {
    return honour();
  }

  protected async order(refId: number, number: number): Promise<readonly CmdGoods[] | undefined> {
    return (await Game.AppNetwork.send('CmdShopExpeditionBuyReqMsg', { refId, number }, this))?.cmdGoodsList.tlCmdGoods;
  }
}
