import { FW } from '../../../framework/FW';
import { NetSocket } from '../../../framework/net/NetSocket';
import type { CmdPayResult } from '../../../netProto/messages';
import { Game } from '../../Game';
import type { GoodsList } from '../../ref/rows/goods';
import type { PayChannel } from '../../ref/rows/payment';
import type { RewardExtras } from '../tip/rewards/PanelShowReward';

/** Names what was bought. The server gives it back with the result as it was. */
export interface Offer {
  readonly fromType: string;
  readonly id: number;
  readonly contentId?: number;
}

/** What the platform was told; nothing if it wasn't an offer. */
export function readOffer(text: string | undefined): Partial<Offer> | undefined {
  try {
    const offer: unknown = JSON.parse(text || 'null');
    return typeof offer === 'object' && offer ? offer : undefined;
  } catch {
    return undefined;
  }
}

const keyOf = ({ contentId = 0, fromType, id }: Partial<Offer>): string => `${fromType} ${id} ${contentId}`;

export interface Delivery extends Pick<CmdPayResult, 'extraDiamond' | 'payDiamond'> {
  readonly cmdGoodsList: { readonly tlCmdGoods: GoodsList } | null;
}

/** Shows what a purchase has brought: the server's word counts, whatever the tables say of the pack. */
export async function showDelivery(result: Delivery, extras?: RewardExtras): Promise<void> {
  const { cmdGoodsList, extraDiamond, payDiamond } = result;
  const goods = cmdGoodsList?.tlCmdGoods ?? [];
  if (goods.length) {
    await Game.CtrlMgr.CtrlTip.showPanelShowReward(goods, extras);
    return;
  }
  // Diamonds are shown for all purchases alike. Servers needn't list what has come
  if (cmdGoodsList && !payDiamond && !extraDiamond) Game.showTip(FW.G_W('已付款，但还没有收到物品，请查看邮件'));
  await extras?.callback?.();
}

interface Sales<Pack> {
  /** Runs when one of the page's packs has been paid for, once for each. */
  readonly sold: (pack: Pack, result: CmdPayResult) => unknown;
}

/**
 * Lets a page sell packs for real money: `this.buy = sells(this, { sold: (pack) => … })`, and then `buy(pack, offer, product)`.
 * Purchases end when the server says so, long after and perhaps out of order. Each page hears of its own packs only, and of
 * none once nobody listens in its name any more.
 */
export function sells<Pack>(
  page: object,
  { sold }: Sales<Pack>,
): (pack: Pack, offer: Offer, product: Pick<PayChannel, 'key' | 'rmb'>, name?: string, question?: string) => Promise<void> {
  const chosen = new Map<string, Pack>();
  NetSocket.msgEventProxy.addListener('CmdPayResultBroMsg', page, ({ tlCmdPayResult }) => {
    for (const result of tlCmdPayResult) {
      // Diamonds and cards have no name
      const pack = chosen.get(keyOf(readOffer(result.payExtra) ?? {}));
      if (pack !== undefined) sold(pack, result);
    }
  });
  return (pack, offer, { key, rmb }, name, question = FW.G_W('是否花费{0}元购买礼包', rmb)) => {
    chosen.set(keyOf(offer), pack);
    return Game.AppSdk.pay(key, name, question, JSON.stringify(offer));
  };
}
