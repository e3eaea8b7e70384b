import { lists, of, settings, table, tableOf } from '../table';
import type { Tables } from '../table';
import { RefPayChannel } from '../RefPayChannel';
import type { Effect } from './effects';
import type { GoodsList } from './goods';

/** A product for real money. */
export interface PayChannel {
  readonly id: number;
  /** By which it is bought. */
  readonly key: number;
  readonly name: string;
  /** The price as it is shown. */
  readonly rmb: string;
  /** The price without regard to the language. */
  readonly money?: string;
  readonly diamond?: number;
  readonly extraDiamond?: number;
  /** 1: the shop has it among its diamonds. */
  readonly show?: number;
  readonly path?: string;
  /** Level of the harvester that it brings. */
  readonly harvester?: number;
  /** 1: the season pass, 2: one of its levels, 3: five of them. */
  readonly taskToken?: number;
  /** 1: the better rewards of the challenge permit. */
  readonly taskPermit?: number;
  /** The row of `RefRechargeSoldierCompoment` that it pays for. */
  readonly rechargeSoldierCompoment?: number;
  /** 1: the pack for the skills of heroes. */
  readonly heroSkill?: number;
}

/** A pack of goods for real money. */
export interface RechargePack {
  readonly id: number;
  readonly name: string;
  /** Row of `RefPayChannel`. */
  readonly payChannelKey: number;
  readonly rewards: GoodsList;
}

/** A pack for some players at some time. */
export interface RechargeBargainGift extends RechargePack {
  readonly desc: string;
  /** How often it can be bought. */
  readonly times: number;
  /** 0: offered every day, and until the server's day ends. */
  readonly recommend: number;
  /** The kind. Of each, one is offered at a time. */
  readonly recommendType?: number;
  /** 0: never listed. */
  readonly show?: number;
  /** What each ally gets. */
  readonly extraReward?: GoodsList;
  readonly order: number;
  readonly giftImg?: string;
  /** Percent by which it is cheaper than all of its goods in the shop. */
  readonly discout?: number | string;
}

export interface RechargeGoal {
  readonly id: number;
  readonly desc: string;
  /** Diamonds bought until then. */
  readonly recharegeNumber: number;
  readonly rewards: GoodsList;
}

interface TotalGoal extends RechargeGoal {
  readonly rewardIcon?: string;
  /** Goods among its rewards that the screen shows as they look. */
  readonly showReward?: number;
}

/** A pack that pays out day by day. Lists have an entry for each day. */
export interface RechargeFirst {
  readonly key: string;
  readonly id: number;
  readonly payChannelKey: number;
  readonly dayReward: readonly GoodsList[];
  /** Components of the package "payFirst", and pictures. */
  readonly icon1: readonly string[];
  readonly icon2: readonly string[];
  /** What a day is worth. Other languages have columns of their own, such as "icon3en-US". */
  readonly icon3: readonly string[];
}

/** What a card brings as long as it runs, by the product that it is. */
export interface RechargeCard {
  readonly key: number;
  readonly effect: readonly Effect[];
}

/** 1 is the week card, 2 the month card. */
export interface RechargeCardType {
  readonly id: number;
  readonly payChannelKey: number;
  readonly dailyRewards: GoodsList;
  /** In place of the daily ones on the day on which the card begins. */
  readonly firstRewards?: GoodsList;
}

/** A tier of the card whose rewards the player chooses: three things, one more with the second, another one with the third. */
export interface RechargeWeekCard {
  readonly id: number;
  readonly payChannelKey: number;
  readonly props3: GoodsList;
  readonly props1: GoodsList;
  readonly props2: GoodsList;
}

interface TaxPack extends RechargePack {
  readonly buyTimes: number;
  readonly extraReward?: GoodsList;
  readonly orPrice?: string;
}

/** A pack for research; each player buys it once. */
export interface TechGift extends RechargePack {
  readonly group: number;
  /** What it is worth, in money. */
  readonly currentPrice: string;
  readonly extraReward?: GoodsList;
}

export const tables = {
  RefFinancialCentreFund: table<{ id: number; level: number; reward: GoodsList }>('id'),
  RefFinancialCentreReward: table<{ id: number; reward: GoodsList }>('id'),
  RefPayChannel: tableOf(RefPayChannel, 'key'),
  /** Prices by the languages in which they are shown. */
  RefPayChannelDict: table<{ key: number; [language: string]: string | number }>('key'),
  RefPayChannelId: of('payChannel', tableOf(RefPayChannel, 'id')),
  RefRechargeAccum: table<TotalGoal>('id'),
  RefRechargeAccumLimit: table<RechargeGoal>('id'),
  RefRechargeBargainGift: table<RechargeBargainGift>('id'),
  /** What makes the game offer packs, such as a lack of these goods. */
  RefRechargeBargainRecommend: table<{
    id: number;
    condition: readonly { readonly type: string; readonly refIdList: readonly number[] }[];
  }>('id'),
  RefRechargeCard: table<RechargeCard>('key'),
  RefRechargeCardType: table<RechargeCardType>('id'),
  RefRechargeFirst: table<RechargeFirst>('key'),
  RefRechargeFund: table<{ id: number; key: number; rmb: string }>('id'),
  RefRechargeHeroGift: table<RechargePack & { readonly heroRefId: number }>('id'),
  RefRechargeLevel: table<RechargePack & { readonly level: number; readonly payChannelNumber: string }>('id'),
  /** Names of offers by the screens that show them. */
  RefRechargeName: table<{ key: string; name: string }>('key'),
  RefRechargeOrnamentGift: table<RechargePack & { readonly desc: string; readonly icon1: string; readonly icon2: string }>('id'),
  RefRechargePermanentGift: settings<{
    payLimit: number;
    activeReward: GoodsList;
    dailyReward: GoodsList;
    /** Ways to get nearer to it. */
    activeCondicion: readonly {
      readonly type: number;
      readonly title: string;
      readonly desc: string;
      readonly gotoKey: string;
    }[];
    /** Up to three lines. */
    desc: readonly string[];
  }>(),
  RefRechargeSoldierCompoment: table<RechargePack & { readonly titleIcon: string; readonly icon2: string }>('id'),
  RefRechargeSupply: table<{ id: number; rewards: GoodsList }>('id'),
  RefRechargeTax: table<TaxPack>('id'),
  RefRechargeTechGiftList: lists<TechGift>('group'),
  RefRechargeWeekCard: table<RechargeWeekCard>('id'),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
