import { Game } from '../../script/Game';
import type { Offer } from '../../script/ref/rows/shop';
import { TabWares } from './TabWares';

/** Keys of what only the pages of activities sell begin so. */
const ELSEWHERE = 'activity_';

/** For everybody, for diamonds. */
export class TabPropShop extends TabWares<Offer & { readonly key: string }> {
  static override readonly __cname: string = 'TabPropShop';

  getPoolUrl() {
    return 'ui://shop1/组件_商店_道具' as const;
  }

  override enter(): void {
    const offers = Game.RefMgr.RefShopDiamond.getTlRef().filter(({ data }) => !data.key.startsWith(ELSEWHERE));
    void this.open({ getTlRef: () => offers }, Game.AppNetwork.send('CmdShopDiamondInfoReqMsg', {}, this));
  }

  /** The month card allows more purchases of gold. */
  protected override limitOf(offer: Offer & { readonly key: string }): number {
    const more = offer.key === 'shop_gold' ? Game.ModelMgr.ModelSystemEffectSub.getEffectNumber('shop_buy_gold_times') : 0;
    return offer.limitNumber > 0 ? offer.limitNumber + more : 0;
  }

  protected order(refId: number, number: number) {
    return Game.AppNetwork.send('CmdShopDiamondBuyReqMsg', { refId, number });
  }
}
