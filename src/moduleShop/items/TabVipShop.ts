/*
 * Sells the VIP offers: TabWares gets the table, the server's answer and the way to order from
 * here, and offers above the player's VIP level are gated.
 */
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { VipOffer } from '../../script/ref/rows/shop';
import { TabWares } from './TabWares';

/** Reduced for VIPs, by their levels. */
export class TabVipShop extends TabWares<VipOffer> {
  static override readonly __cname: string = 'TabVipShop';

  getPoolUrl() {
    return 'ui://shopVipShop/组件_商店_VIP' as const;
  }

  override enter(): void {
    void this.open(Game.RefMgr.RefShopVip, Game.AppNetwork.send('CmdShopVipInfoReqMsg', {}, this));
  }

  protected override gateOf({ vipLevel: level }: VipOffer) {
    // The level itself is enough: at VIP 3, offers for 3 are open and those for 4 get the tip.
    // Without player data the level counts as 0.
    const isOpen = level <= (Game.ModelMgr.ModelPlayer.getCmdPlayer()?.vipLevel ?? 0);
    return isOpen ? undefined : { level, tip: FW.G_W('VIP等级达到{0}可购买', level) };
  }

  protected order(refId: number, number: number) {
    return Game.AppNetwork.send('CmdShopVipBuyReqMsg', { refId, number });
  }
}
