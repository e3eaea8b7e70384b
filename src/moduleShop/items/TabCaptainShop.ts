import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { CaptainOffer } from '../../script/ref/rows/shop';
import { TabWares } from './TabWares';

/** For what soldiers earn, by their ranks. */
export class TabCaptainShop extends TabWares<CaptainOffer> {
  static override readonly __cname: string = 'TabCaptainShop';

  getPoolUrl() {
    return 'ui://shopCaptain/组件_商店_军团商城' as const;
  }

  override enter(): void {
    void this.open(Game.RefMgr.RefShopCaptain, Game.AppNetwork.send('CmdShopCaptainInfoReqMsg', {}, this));
  }

  protected override gateOf({ captainLevel }: CaptainOffer) {
    if (captainLevel <= (Game.ModelMgr.ModelPlayer.getCmdPlayer()?.captainLevel ?? 0)) return undefined;
    const level = Game.RefMgr.RefPlayerCaptain.getData(captainLevel)?.captain ?? '';
    return { level, tip: FW.G_W('军衔等级达到{0}可购买', level) };
  }

  protected order(refId: number, number: number) {
    return Game.AppNetwork.send('CmdShopCaptainBuyReqMsg', { refId, number });
  }
}
