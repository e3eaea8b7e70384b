import { lists, settings, table } from '../table';
import type { Tables } from '../table';
import type { GoodsList } from './goods';
import type { RechargePack } from './payment';

/** A button of the screens that list activities. */
export interface ActivityType {
  readonly key: string;
  readonly name: string;
  readonly icon: string;
  readonly order: number;
}

/** A reward for watching a video. */
export interface AdvertType {
  readonly key: string;
  readonly type: number;
  readonly reward: GoodsList;
  /** The first number of the first list is how often a day; below 0 without a limit. */
  readonly times: readonly (readonly number[])[];
}

/** For the ranks from the first to the last. */
interface RankReward {
  readonly startIndex: number;
  readonly endIndex: number;
  readonly reward: GoodsList;
}

/** For the first on the day on which a new server counts. */
export interface RaceReward extends RankReward {
  /** The least that one needs. */
  readonly min: number;
}

export interface SideRewards {
  readonly winReward: GoodsList;
  readonly loseReward: GoodsList;
}

/** Hours by days of the week, from 1, Monday, to 7; 0 stands for every day. */
type HoursOfDays = Readonly<Record<string, readonly number[]>>;

/** What the players of a server, or its king, choose the time of. */
export interface Wicket {
  readonly id: number;
  readonly key: string;
  readonly desc: string;
  readonly hour: HoursOfDays;
  /** Those of them that can't be chosen during a war between servers. */
  readonly crossUnHour?: HoursOfDays;
}

export interface CapitalOfficer {
  readonly id: number;
  readonly name: string;
  readonly icon: string;
  readonly tip?: string;
  /** What it does, in a few words. */
  readonly intro?: string;
  readonly desc?: readonly { readonly desc: string; readonly value: string }[];
  // 1: he has the right
  readonly notice: number;
  readonly buff: number;
  readonly serverName: number;
  readonly giftBag: number;
  readonly officer: number;
}

export interface CapitalBuff {
  readonly id: number;
  readonly icon: string;
  readonly desc: string;
  /** Seconds for which it lasts. */
  readonly cdTime: number;
}

export interface CapitalGiftBag {
  readonly id: number;
  readonly type: number;
  readonly name: string;
  readonly icon: string;
  /** How many the king has. */
  readonly limitNumber: number;
  readonly reward: GoodsList;
}

/** What a line of the board brings. */
export interface SacredAnimal {
  readonly id: number;
  readonly name: string;
  /** Of the name. */
  readonly colour: string;
  /** 0 for the best one; all others are shown in groups. */
  readonly sortType: number;
  /** The animals on the line, in any order. */
  readonly bonusFlag: readonly number[];
  readonly reward: GoodsList;
}

export interface SacredAnimalConfig {
  /** Days of the week, from 1, Monday, to 7. */
  readonly startWeekDayList: readonly number[];
  // Diamonds
  readonly resetConsume: number;
  readonly badgePerConsume: number;
  readonly badgeTenBatchConsume: number;
  readonly dailyBuyBadge: number;
  // Numbers of the animals; their rows also have their pictures
  readonly dragon: number;
  readonly kylin: number;
  readonly phoenix: number;
}

export interface LuckyTreasureConfig {
  /** Days of the week, from 1, Monday, to 7. */
  readonly openTime: readonly number[];
  /** Draws a day. */
  readonly drawLimitTimes: number;
  // Diamonds
  readonly consumePerTime: number;
  readonly consumeTenTimes: number;
  /** After so many draws comes the reward of this row besides. */
  readonly guaranteeTimes: number;
  readonly guaranteeRewardId: number;
}

export interface StartWelfarePack extends RechargePack {
  /** From 0, Sunday, to 6. */
  readonly openDay: number;
  readonly desc: string;
  /** Its background. */
  readonly icon2: string;
  /** A page of the row's view. */
  readonly color: string;
  /** What it would cost otherwise. */
  readonly priceValue: string;
  /** For each ally. */
  readonly extraReward: GoodsList;
}

/** Gifts of a day for whoever logs in, and for whoever buys something. */
export interface Present {
  readonly period: number;
  readonly day: number;
  readonly signReward: GoodsList;
  readonly rechargeReward: GoodsList;
}

/** What comes once the player has taken the gifts of so many days. */
export interface PresentTotal {
  readonly period: number;
  readonly id: number;
  readonly day: number;
  readonly signTotalReward: GoodsList;
  readonly rechargeTotalReward: GoodsList;
}

/** What a step of it takes, and the least and the most that it gives of the same. */
export interface Cornucopia {
  readonly id: number;
  readonly consume: GoodsList;
  readonly reward: readonly [number, number];
}

/** For whoever has bought so many diamonds. */
export interface NoobWelfare {
  readonly id: number;
  readonly desc: string;
  readonly recharegeNumber: number;
  readonly rewards: GoodsList;
}

/** The battle for the dragon's treasure. */
export interface TreasureConfig {
  // Hours
  readonly throwTime: readonly number[];
  readonly keepHour: number;
  readonly plunderTimes: number;
  /** In thousandths. */
  readonly treasureRewardPlayerRatio: number;
  /** Treasures that pay a player in a day: whoever brings them home or robs them, and each ally. */
  readonly dailyFinds: number;
  readonly dailyShares: number;
}

/** What the calendar tells of an activity. */
export interface CalendarRow {
  readonly key: string;
  readonly name: string;
  /** In a few words. */
  readonly desc: string;
  /** In full; times stand in it as in helps. */
  readonly desc2: string;
  readonly icon: string;
  /** Some of what can be won. */
  readonly reward: GoodsList;
  /** A page of its bar. */
  readonly color: number;
}

export const tables = {
  RefActivityCalendar: table<CalendarRow>('key'),
  RefActivityType: table<ActivityType>('key'),
  /** `tab`: the screen that lists activities of a type. */
  RefActivityTypeTab: table<{ type: number; tab: number }>('type'),
  RefActivityUIConfig: table<{
    key: string;
    image: readonly { readonly icon?: string; readonly x?: number; readonly y?: number; readonly height?: number }[];
  }>('key'),
  RefAdvertType: table<AdvertType>('key'),
  RefBattleCrossServerRankReward: table<SideRewards & { readonly rank: readonly [number, number] }>('rank'),
  RefBattleCrossServerScoreReward: table<SideRewards & { readonly score: number }>('score'),
  /** Stages of a war between servers; `time`: hours. */
  RefBattleCrossServerStatus: table<{ id: number; time: number }>('id'),
  RefCapitalBuff: table<CapitalBuff>('id'),
  RefCapitalConfig: settings<{
    /** Seconds. */ officerCdTime: number;
    /** Seconds between two shots of a town. */ attackCapital: number;
  }>(),
  RefCapitalGiftBag: table<CapitalGiftBag>('id'),
  RefCapitalOfficer: table<CapitalOfficer>('id'),
  RefCapitalRankReward: table<RankReward>('startIndex'),
  /** Seconds. */
  RefCaptialTime: table<{ id: number; startTime: number; endTime: number }>('id'),
  RefDailyTreasure: table<{ id: number; keyConsume: number; diamondConsume: number; reward: GoodsList }>('id'),
  RefDailyTreasureConfig: settings<{ rewardKeyLimitDaily: number }>(),
  RefLaunchTownConfig: settings<{ week: number | readonly number[]; hour: number | readonly number[] }>(),
  RefLaunchTownRank: table<RankReward>('startIndex'),
  RefLaunchTownReward: table<{ id: number; point: number; reward: GoodsList }>('id'),
  /** `randomRewardChance`: that one of these lies there, in ten-thousandths. */
  RefLostLandConfig: settings<{ fixedReward: GoodsList; randomReward: GoodsList; randomRewardChance: number }>(),
  /** `weight`: chance in ten-thousandths. */
  RefLuckyTreasure: table<{ id: number; reward: GoodsList; weight: number; goodsName?: string }>('id'),
  RefLuckyTreasureConfig: settings<LuckyTreasureConfig>(),
  RefNoobCornucopia: table<Cornucopia>('id'),
  RefNoobHero: table<{ day: number; name: string; reward: GoodsList }>('day'),
  RefNoobRecharge: table<{ day: number; icon: string; itemIcon: string; reward: GoodsList }>('day'),
  RefNoobWelfare: table<NoobWelfare>('id'),
  RefPresent: lists<Present>('period'),
  RefPresentTotal: lists<PresentTotal>('period'),
  /** `level`: of the player; -1 for a chapter that isn't there yet. */
  RefPuzzleChapter: table<{ id: number; level: number }>('id'),
  RefRankHero: table<RaceReward>('startIndex'),
  /** `fightPower`: a text, since it may be beyond what numbers hold. */
  RefRankHeroBox: table<{ id: number; fightPower: string; reward: GoodsList }>('id'),
  RefRankPlayerLevel: table<RaceReward>('startIndex'),
  RefRankPlayerLevelBox: table<{ id: number; level: number; reward: GoodsList }>('id'),
  RefRankSoldierCompoment: table<RaceReward>('startIndex'),
  RefRankSoldierCompomentBox: table<{ id: number; soldierCompomentLevel: number; reward: GoodsList }>('id'),
  RefSacredAnimal: table<SacredAnimal>('id'),
  RefSacredAnimalConfig: settings<SacredAnimalConfig>(),
  /** `shareIntervalTime`: seconds. */
  RefShareConfig: settings<{
    shareRewardLimit: number;
    shareIntervalTime: number;
    shareReward: GoodsList;
    shareInviteReward: GoodsList;
  }>(),
  RefSignin: table<{ day: number; reward: GoodsList }>('day'),
  /** Days of the week, from 0, Sunday, to 6. */
  RefStartWelfareConfig: settings<{ startWelfareOpenDay: readonly number[] }>(),
  RefStartWelfarePool: table<{ id: number; rewards: GoodsList }>('id'),
  RefStartWelfareRecharge: table<StartWelfarePack>('id'),
  RefSupplyGoldOfLeve: table<{ level: number }>('level'),
  RefSupplySoldierOfLevel: table<{ level: number }>('level'),
  RefSurprisePrivileges: table<{ id: number; name: string; titleIcon: string }>('id'),
  RefTreasureConfig: settings<TreasureConfig>(),
  /** `times`: how often each player may have it; -1 without a limit. */
  RefTreasureExchange: table<{ id: number; consume: GoodsList; reward: GoodsList; times: number }>('id'),
  RefWicket: table<Wicket>('key'),
  /** `capitalStartDay` and `treasureStartDay`: days since the server was opened. */
  RefWicketConfig: settings<{ openLevel: number; capitalStartDay: number; treasureStartDay: number }>(),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
