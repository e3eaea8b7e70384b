import { discounted } from '../../../../src/script/ref/discount';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import type { CaptainOffer, Offer, VipOffer } from '../../../../src/script/ref/rows/shop';
import { now } from '../../../protocol';
import { rowsOf } from '../../../tables';
import { DAY } from '../../calendar';
import { daily } from '../../daily';
import { checkWishes } from '../../draws/giftBox';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import { ofMonthCard } from '../../trade/cards';
import { buyFromShelf, redraw, shelf } from '../../trade/limitedShop';
import { listed, sell } from '../../trade/sales';
import type { Bought } from '../../trade/sales';
import type { Store } from '../../Store';

const offers = new Map(rowsOf<Offer & { key: string }>('shopDiamond').map((offer) => [offer.id, offer]));
const vipOffers = rowsOf<VipOffer>('shopVip');
const armyOffers = rowsOf<CaptainOffer>('shopCaptain');
const levelled = rowsOf<{ id: number; level: number; goods: GoodsList }>('shopDiamondLevel');
const recommended = rowsOf<{ condition: readonly { refIdList: readonly number[] }[]; gift: number }>('rechargeBargainRecommend');

/** Purchases of gold a day that the month card adds. */
const GOLD = 'shop_gold';
const more = rowsOf<{ key: string; type: number; subType: number }>('systemEffectSub').find(
  ({ key }) => key === 'shop_buy_gold_times',
)!;

/** `type` of packs that are offered for a day. */
const LIMITED = 1;

export const boughtToday = daily((): Bought => new Map());
const vipBoughtToday = daily((): Bought => new Map());
const armyBoughtToday = daily((): Bought => new Map());

/** Without a limit 0 or less. */
const limitOf = ({ key, limitNumber }: Offer & { readonly key: string }, store: Store): number =>
  key === GOLD ? limitNumber + ofMonthCard(store, more.type, more.subType) : limitNumber;

/** Gold comes in amounts that suit the player's level. */
function contentOf({ goods, id }: Offer, store: Store): GoodsList {
  const level = store.get('CmdPlayer')?.level;
  return levelled.find((row) => row.id === id && row.level === level)?.goods ?? goods;
}

export const answers: Handlers = {
  CmdShopDiamondInfoReqMsg: (_, { store }) => ({
    tlCmdShopGoods: listed(boughtToday(store)),
  }),

  CmdShopDiamondBuyReqMsg({ number, refId }, { store }) {
    const offer = offers.get(refId);
    if (!offer) throw new Refusal(keyed('no_such'));
    checkWishes(store, offer.goods);
    const ware = {
      ...offer,
      goods: contentOf(offer, store),
      price: { refId: offer.priceType, number: offer.priceValue },
      limitNumber: limitOf(offer, store),
    };
    return sell(store, ware, number, boughtToday(store));
  },

  CmdShopVipInfoReqMsg: (_, { store }) => ({ tlCmdShopGoods: listed(vipBoughtToday(store)) }),

  CmdShopVipBuyReqMsg({ number, refId }, { store }) {
    const offer = vipOffers.find(({ id }) => id === refId);
    if (!offer || (store.get('CmdPlayer')?.vipLevel ?? 0) < offer.vipLevel) throw new Refusal(keyed('no_such'));
    const price = { refId: offer.priceType, number: discounted(offer.priceValue, offer.priceDiscount) };
    return sell(store, { ...offer, price }, number, vipBoughtToday(store));
  },

  CmdShopCaptainInfoReqMsg: (_, { store }) => ({ tlCmdShopGoods: listed(armyBoughtToday(store)) }),

  CmdShopCaptainBuyReqMsg({ number, refId }, { store }) {
    const offer = armyOffers.find(({ id }) => id === refId);
    if (!offer || (store.get('CmdPlayer')?.captainLevel ?? 0) < offer.captainLevel) throw new Refusal(keyed('no_such'));
    const price = { refId: offer.priceType, number: offer.priceValue };
    return sell(store, { ...offer, price }, number, armyBoughtToday(store));
  },

  CmdShopTimeLimitShopInfoReqMsg({ isRefresh }, { store }) {
    if (isRefresh) redraw(store);
    return shelf(store);
  },

  CmdShopTimeLimitShopBuyReqMsg: ({ number, refId }, { store }) => buyFromShelf(store, refId, number),

  /** Offers a pack with what the player lacks, unless he has such an offer already. */
  CmdRechargeBargainGiftUnenoughReqMsg({ tlRefId }, { store }) {
    const isLacking = ({ refIdList }: { readonly refIdList: readonly number[] }): boolean =>
      refIdList.some((id) => tlRefId.includes(id));
    const known = store.get('CmdRechargeBargainRecommend')?.tlCmdRechargeBargainRecommendGift ?? [];
    const running = known.filter(({ time }) => time + DAY > now());
    const fresh = recommended
      .filter(({ condition, gift }) => condition.some(isLacking) && !running.some(({ refId }) => refId === gift))
      .map(({ gift: refId }) => ({ refId, time: now(), buyTimes: 0, close: 0, type: LIMITED }));
    store.put('CmdRechargeBargainRecommend', { tlCmdRechargeBargainRecommendGift: [...running, ...fresh] });
    return {};
  },
};
