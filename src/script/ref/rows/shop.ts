import { of, settings, table } from '../table';
import type { Tables } from '../table';
import type { GoodsList } from './goods';

/** An offer. What it sells is the first of its goods. */
export interface Offer {
  readonly id: number;
  readonly goods: GoodsList;
  readonly priceValue: number;
  /** What it is paid with. */
  readonly priceType: number;
  /** Purchases a day; without a limit 0 or less. */
  readonly limitNumber: number;
  readonly order: number;
}

export interface Reduced extends Offer {
  /** Percent of the price. */
  readonly priceDiscount: number;
  readonly priceDiscountDesc?: string;
}

/** Of each VIP level. `priceValue` is what it would cost otherwise. */
export interface ExclusiveOffer extends Offer {
  readonly name: string;
  readonly vipLevel: number;
  readonly pricePreferential: number;
}

export type VipOffer = Reduced & { readonly vipLevel: number };
export type CaptainOffer = Offer & { readonly captainLevel: number };

/** What costs more with each purchase of a day. */
export interface ShopVirtual {
  readonly id: number;
  readonly goods: GoodsList;
  /** Diamonds, from the first purchase on; the last one holds for all later ones. */
  readonly priceValueList: readonly number[];
}

export const tables = {
  RefShopCaptain: table<CaptainOffer>('id'),
  RefShopConfig: settings<{
    // Hours
    timeLimitShopFristOpenTime: number;
    timeLimitShopIntervalTime: number;
    timeLimitShopContinueTime: number;
    /** Diamonds for the first, second and each further change of the offers. */
    timeLimitShopRefreshConsume: readonly number[];
    /** Hours of the day. */
    refreshLeagueShopDailyHours: readonly number[];
    vipNeedFrame: readonly number[];
  }>(),
  RefShopDiamond: table<Offer & { readonly key: string }>('id'),
  RefShopDiamondKey: of('shopDiamond', table<Offer & { readonly key: string }>('key')),
  /** What an offer sells to players of a level. */
  RefShopDiamondLevel: table<{ id: number; level: number; goods: GoodsList }>('id', 'level'),
  RefShopLeague: table<Omit<Offer, 'id' | 'priceType'> & { readonly refId: number }>('refId'),
  RefShopVip: table<VipOffer>('id'),
  RefShopVipExclusive: table<ExclusiveOffer>('vipLevel'),
  RefShopVipExclusiveId: of('shopVipExclusive', table<ExclusiveOffer>('id')),
  /** What the day's purchases cost, one after the other. */
  RefShopVirtual: table<ShopVirtual>('id'),
  RefTimeLimitShop: table<Reduced>('id'),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
