import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import type { GameActivity } from '../../framework/gsm/GameActivity';
import type { Caches } from '../../netProto/messages';
import { readOffer, sells } from '../../script/controller/common/purchases';
import type { Delivery, Offer } from '../../script/controller/common/purchases';
import { Game } from '../../script/Game';
import type { GoodsList } from '../../script/ref/rows/goods';
import type { PayChannel } from '../../script/ref/rows/payment';

/** A pack that the server offers the player, as a rule for a while. */
export interface Gift {
  readonly offer: Offer;
  readonly name: string;
  readonly rewards: GoodsList;
  readonly product: PayChannel;
  /** When the offer ends, in seconds. */
  readonly until: number;
}

interface Stand<G extends Gift> {
  /** The cache with what is offered. */
  readonly cache: keyof Caches;
  readonly offered: () => G | undefined;
  readonly show: (gift: G) => unknown;
  /** Nothing is offered, or no longer. */
  readonly gone: () => unknown;
  readonly sold: (result: Delivery) => unknown;
}

/**
 * Sells the pack that is offered just now. When the server puts another one in its place, the panel follows, unless the player
 * is paying: then it stays until he has got what he has chosen.
 */
export class GiftStand<G extends Gift> {
  private gift: G | undefined;
  private isPaying = false;
  private readonly pay: ReturnType<typeof sells<G>>;

  constructor(
    panel: GameActivity,
    private readonly what: Stand<G>,
  ) {
    this.pay = sells<G>(panel, {
      sold: ({ rewards: tlCmdGoods }, result) => {
        // Diamonds come without a name, and are none of a pack's
        if (panel.destroying || !readOffer(result.payExtra)) return;
        // Servers needn't list what has come
        what.sold({ ...result, cmdGoodsList: result.cmdGoodsList ?? { tlCmdGoods } });
      },
    });
    GameCacheMgr.instance.getCache(what.cache).eventProxy.addListener(EventType.onChange, panel, () => {
      if (!this.isPaying && !panel.destroying) this.update();
    });
    this.open();
  }

  /** Shows what is offered now. */
  open(): void {
    this.isPaying = false;
    this.gift = this.what.offered();
    if (this.gift) this.what.show(this.gift);
    else this.what.gone();
  }

  async buy(): Promise<void> {
    if (!this.update() || !this.gift) return;
    const { name, offer, product } = this.gift;
    this.isPaying = true;
    await this.pay(this.gift, offer, product, name);
  }

  /** False if what was on show isn't offered any more. */
  private update(): boolean {
    const now = this.what.offered();
    if (now && now.offer.id === this.gift?.offer.id && now.until === this.gift.until) return true;
    this.open();
    return false;
  }
}

/** Tells the server that an offer has come up by itself. */
export function reportPopup(fromType: string, id: number): void {
  void Game.AppNetwork.sendQuiet('CmdGiftBagPopupReqMsg', { fromType, tlId: [id] });
}
