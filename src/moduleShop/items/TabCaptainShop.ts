/*
 * Lists the captain shop's offers beside the player's stripes, and sends the orders. The offers
 * come through open() of TabWares, while the stripes are read from the CmdSundries cache and
 * follow its events. Offers above the player's rank are gated.
 */
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { CacheSubEnum } from '../../netProto/CmdInterface';
import { Game } from '../../script/Game';
import type { Goods } from '../../script/ref/rows/goods';
import type { CaptainOffer } from '../../script/ref/rows/shop';
import { TabWares } from './TabWares';

/** They pay here, as they do for promotions. */
const STRIPES = 1_700_003;

/** For what soldiers earn, by their ranks. */
export class TabCaptainShop extends TabWares<CaptainOffer> {
  static override readonly __cname: string = 'TabCaptainShop';

  getPoolUrl() {
    return 'ui://shopCaptain/组件_商店_军团商城' as const;
  }

  override init(): void {
    super.init();
    const { eventProxy } = GameCacheMgr.instance.getCache('CmdSundries');
    // Both events are needed: the first stripes may add the entry, and later ones update it.
    for (const event of [EventType.onAdd, EventType.onUpdate] as const) eventProxy.addListener(event, this, this.showStripes);
  }

  override enter(): void {
    // Neither call is awaited, so the stripes and the wares load side by side and a slow answer to
    // one doesn't hold up the other.
    void this.askForStripes();
    void this.open(Game.RefMgr.RefShopCaptain, Game.AppNetwork.send('CmdShopCaptainInfoReqMsg', {}, this));
  }

  private async askForStripes(): Promise<void> {
    await Game.AppGameCacheMgr.getSubCache(CacheSubEnum.Sub_CmdSundriesEnum);
    // The tab may have been destroyed during the wait, and its texts must not be touched then.
    if (!this.isDestroyed()) this.showStripes();
  }

  private showStripes(): void {
    this.com.tm('文本_战功').text = GameCacheMgr.instance.get('CmdSundries', STRIPES)?.number ?? 0;
  }

  /** Gold, too, comes in the same amount for all. */
  protected override packOf({ goods }: CaptainOffer): Goods {
    return goods[0]!;
  }

  protected override gateOf({ captainLevel }: CaptainOffer) {
    // No gate means that the player may buy. At captainLevel 2, an offer for 2 is open and one for
    // 3 gets the tip; without player data the level counts as 0.
    if (captainLevel <= (Game.ModelMgr.ModelPlayer.getCmdPlayer()?.captainLevel ?? 0)) return undefined;
    const level = Game.RefMgr.RefPlayerCaptain.getData(captainLevel)?.captain ?? '';
    return { level, tip: FW.G_W('军衔等级达到{0}可购买', level) };
  }

  protected order(refId: number, number: number) {
    return Game.AppNetwork.send('CmdShopCaptainBuyReqMsg', { refId, number });
  }
}
