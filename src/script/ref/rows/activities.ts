import { lists, settings, table } from '../table';
import type { Tables } from '../table';
import type { GoodsList } from './goods';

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
interface RaceReward extends RankReward {
  /** The least that one needs. */
  readonly min: number;
}

interface SideRewards {
  readonly winReward: GoodsList;
  readonly loseReward: GoodsList;
}

/** What the players of a server, or its king, choose the time of. */
interface Wicket {
  readonly id: number;
  readonly key: string;
  readonly desc: string;
}

interface CapitalOfficer {
  readonly id: number;
  readonly name: string;
  readonly icon: string;
  // 1: he has the right
  readonly notice: number;
  readonly buff: number;
  readonly serverName: number;
  readonly giftBag: number;
  readonly officer: number;
}

export interface SacredAnimal {
  readonly id: number;
  readonly name: string;
  readonly icon: string;
  /** 0 for a full row of the board. */
  readonly sortType: number;
  readonly reward: GoodsList;
}

interface StartWelfarePack {
  readonly id: number;
  /** From 0, Sunday, to 6. */
  readonly openDay: number;
  readonly name: string;
  readonly desc: string;
  readonly icon2: string;
  readonly rewards: GoodsList;
  readonly payChannelKey: number;
}

export const tables = {
  RefActivityCalendar: table<{ key: string; name: string; desc: string; icon: string; reward: GoodsList }>('key'),
  RefActivityType: table<ActivityType>('key'),
  /** `tab`: the screen that lists activities of a type. */
  RefActivityTypeTab: table<{ type: number; tab: number }>('type'),
  RefActivityUIConfig: table<{
    key: string;
    image: readonly { readonly icon?: string; readonly x?: number; readonly y?: number }[];
  }>('key'),
  RefAdvertType: table<AdvertType>('key'),
  RefBattleCrossServerRankReward: table<SideRewards & { readonly rank: readonly [number, number] }>('rank'),
  RefBattleCrossServerScoreReward: table<SideRewards & { readonly score: number }>('score'),
  /** Stages of a war between servers; `time`: hours. */
  RefBattleCrossServerStatus: table<{ id: number; time: number }>('id'),
  /** `cdTime`: seconds. */
  RefCapitalBuff: table<{ id: number; icon: string; desc: string; cdTime: number }>('id'),
  RefCapitalConfig: settings<{
    /** Seconds. */ officerCdTime: number;
    /** Seconds between two shots of a town. */ attackCapital: number;
  }>(),
  RefCapitalGiftBag: table<{
    id: number;
    type: number;
    name: string;
    icon: string;
    limitNumber: number;
    reward: GoodsList;
  }>('id'),
  RefCapitalOfficer: table<CapitalOfficer>('id'),
  RefCapitalRankReward: table<RankReward>('startIndex'),
  /** Seconds. */
  RefCaptialTime: table<{ id: number; startTime: number; endTime: number }>('id'),
  RefDailyTreasure: table<{ id: number; keyConsume: number; diamondConsume: number; reward: GoodsList }>('id'),
  RefDailyTreasureConfig: settings<Record<string, unknown>>(),
  RefLaunchTownConfig: settings<{ week: number | readonly number[]; hour: number | readonly number[] }>(),
  RefLaunchTownRank: table<RankReward>('startIndex'),
  RefLaunchTownReward: table<{ id: number; point: number; reward: GoodsList }>('id'),
  RefLostLandConfig: settings<{ fixedReward: GoodsList; randomReward: GoodsList }>(),
  /** `weight`: chance in ten-thousandths. */
  RefLuckyTreasure: table<{ id: number; reward: GoodsList; weight: number; goodsName?: string }>('id'),
  /** `openTime`: days of the week, from 1, Monday, to 7. */
  RefLuckyTreasureConfig: settings<{ openTime: readonly number[]; drawLimitTimes: number }>(),
  /** `reward`: the least and the most. */
  RefNoobCornucopia: table<{
    id: number;
    consume: GoodsList[number];
    reward: readonly [number, number];
  }>('id'),
  RefNoobHero: table<{ day: number; name: string; reward: GoodsList }>('day'),
  RefNoobRecharge: table<{ day: number; icon: string; itemIcon: string; reward: GoodsList }>('day'),
  RefNoobWelfare: table<{ id: number; desc: string; recharegeNumber: number; rewards: GoodsList }>('id'),
  RefPresent: lists<{ period: number; day: number; signReward: GoodsList; rechargeReward: GoodsList }>('period'),
  RefPresentTotal: lists<{
    period: number;
    id: number;
    day: number;
    signTotalReward: GoodsList;
    rechargeTotalReward: GoodsList;
  }>('period'),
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
  /** Days of the week. */
  RefSacredAnimalConfig: settings<{ startWeekDayList: readonly number[] }>(),
  /** `shareIntervalTime`: seconds. */
  RefShareConfig: settings<{ shareRewardLimit: number; shareIntervalTime: number }>(),
  RefSignin: table<{ day: number; reward: GoodsList }>('day'),
  /** Days of the week, from 0, Sunday, to 6. */
  RefStartWelfareConfig: settings<{ startWelfareOpenDay: readonly number[] }>(),
  RefStartWelfarePool: table<{ id: number; rewards: GoodsList }>('id'),
  RefStartWelfareRecharge: table<StartWelfarePack>('id'),
  RefSupplyGoldOfLeve: table<{ level: number }>('level'),
  RefSupplySoldierOfLevel: table<{ level: number }>('level'),
  RefSurprisePrivileges: table<{ id: number; name: string; titleIcon: string }>('id'),
  RefTreasureConfig: settings<{
    // Hours
    throwTime: readonly number[];
    keepHour: number;
    endTime: number;
    plunderTimes: number;
    /** In thousandths. */
    treasureRewardPlayerRatio: number;
  }>(),
  RefTreasureExchange: table<{ id: number; consume: GoodsList; reward: GoodsList; buyTimes: number }>('id'),
  RefWicket: table<Wicket>('key'),
  /** `capitalStartDay` and `treasureStartDay`: days since the server was opened. */
  RefWicketConfig: settings<{ openLevel: number; capitalStartDay: number; treasureStartDay: number }>(),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
