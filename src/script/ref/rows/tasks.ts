import { settings, table } from '../table';
import type { Tables } from '../table';
import type { GoodsList } from './goods';

/** What must have happened, and how often. */
export interface TaskCondition {
  readonly type: number;
  /** Of which kind, for types that need one. */
  readonly subType?: number;
  readonly number: number;
}

export interface Task {
  readonly id: number;
  readonly sort: number;
  readonly detail: string;
  readonly icon: string;
  readonly completeCondition: readonly TaskCondition[];
  readonly rewards: GoodsList;
}

/** A task that leads to the next era. */
export interface TimeTaskChange extends Task {
  /** That era. */
  readonly time: number;
  readonly timeChapterRefId: number;
}

/** An era. */
export interface TimeChange {
  readonly id: number;
  readonly name: string;
  readonly desc: string;
  readonly effectDesc: string;
  readonly icon: string;
  readonly pageIcon: string;
  /** Its castle, as large as there is one. */
  readonly image: string;
  readonly imgUrl: string;
  readonly titleUrl: string;
  readonly titleIcon: string;
  readonly titlePageName: string;
  readonly needLevel: number;
  readonly levelUpReward: GoodsList;
  readonly timeChangeAni?: string;
  /** The city: its tile map, what the map's loader is told, and the atlases of the map. */
  readonly map: string;
  readonly mapInfo: string;
  readonly mapres: readonly string[];
  readonly massBattleIcon?: string;
  readonly massBattleIconEffect?: string;
  readonly presentPkgName?: string;
  readonly presentIcon?: string;
  readonly taxCenterEffect?: string;
  readonly moneyTreeMultipleLimit: number;
}

/** A part of the tutorial that leads the player to a building of a kind, for research to one of its subjects. */
export interface Guidance {
  readonly guildId: number;
  readonly buildKey?: string;
  readonly helpType?: number;
}

/** How one gets on with a kind of task. */
interface Condition {
  readonly type: number;
  readonly key: string;
  readonly gotoKey?: string;
  readonly gotoGuildParam?: Guidance;
  readonly tips?: string;
}

/** For one who holds a rank: from the first to the last, which is below 0 when all others follow. */
export interface RankRewards {
  readonly rank: readonly [number, number];
  readonly rewards: GoodsList;
}

export interface GradeReward {
  readonly level: number;
  readonly grade: number;
  readonly reward: GoodsList;
  /** While servers are at war. */
  readonly extraReward?: GoodsList;
}

/** Points to reach in a race of one day. */
export interface GradeTask {
  readonly id: number;
  readonly name: string;
  readonly grade: number;
  readonly completeCondition: readonly TaskCondition[];
}

/** What brings points on a day; `number` of its condition tells how many. */
export interface Theme {
  readonly type: number;
  readonly desc: string;
  readonly completeCondition: readonly TaskCondition[];
}

export interface PassReward {
  readonly id: number;
  readonly point: number;
  readonly lowReward: GoodsList;
  readonly highReward: GoodsList;
}

export interface PassLevel extends PassReward {
  readonly level: number;
  /** Of a special prize on the paid track, else 0. */
  readonly type: number;
  /** What is said of that. */
  readonly desc: string;
}

export interface NamedTask {
  readonly id: number;
  readonly name: string;
  readonly completeCondition: readonly TaskCondition[];
  readonly rewards: GoodsList;
}

export interface SevenDayTask extends NamedTask {
  readonly day: number;
  readonly type: number;
  readonly sort: number;
  readonly iconBg?: string;
  readonly loaderBox?: string;
}

export const tables = {
  RefCondition: table<Condition>('type'),
  RefDailTask: table<Omit<Task, 'sort' | 'rewards'>>('id'),
  /** By the player's level. */
  RefDailTaskRewrads: table<{ level: number; rewards: GoodsList }>('level'),
  RefHeroTask: table<NamedTask>('id'),
  RefMainTask: table<Task>('id'),
  RefTaskCaptain: table<Omit<Task, 'icon' | 'rewards'>>('id'),
  RefTaskCaptainLevelRewards: table<{ level: number; rewards: GoodsList }>('level'),
  RefTaskCaptainRate: table<{
    id: number;
    rate: number;
    name: string;
    boxName: string;
    boxIcon: string;
    extraReward?: GoodsList;
  }>('id'),
  /** `weekly`: the day, as in `RefTaskCommanderType`. */
  RefTaskCommander: table<GradeTask & { readonly weekly: number }>('id'),
  RefTaskCommanderRank: table<RankRewards>('rank'),
  RefTaskCommanderReward: table<GradeReward>('level', 'grade'),
  /** By weekday, Sunday being 7. */
  RefTaskCommanderType: table<Theme>('type'),
  RefTaskConfig: settings<{
    /** Diamonds for other tasks. */
    refreshConsume: number;
    /** Tasks that fill the day. */
    completeNumberLimit: number;
    taskTokenLevelUpNeedCaptainPoint: number;
    /** From 0, Sunday, to 6. */
    taskDrawcardWeekday: number;
    taskSevenDayBoxNeedPoint: number;
  }>(),
  RefTaskConsumeLimit: table<Omit<NamedTask, 'name'> & { readonly detail: string }>('id'),
  RefTaskDrawcard: table<{
    id: number;
    taskDesc: string;
    completeCondition: readonly TaskCondition[];
    rewards: GoodsList;
  }>('id'),
  RefTaskPermit: table<NamedTask>('id'),
  RefTaskPermitReward: table<PassReward>('id'),
  /** By chest. */
  RefTaskPlayerCaptain: table<{ id: number; needPoint: number; rewards: GoodsList }>('id'),
  /** By chest. */
  RefTaskPlayerDaily: table<{ id: number; rewards: GoodsList }>('id'),
  RefTaskPrepare: table<GradeTask & { readonly type: number }>('id'),
  RefTaskPrepareConfig: settings<{ periodDays: number; periodTotal: number; titleHelp: string }>(),
  RefTaskPrepareDailyRank: table<RankRewards>('rank'),
  RefTaskPrepareReward: table<GradeReward>('level', 'grade'),
  RefTaskPrepareTotalRank: table<RankRewards & { readonly period: number }>('period', 'rank'),
  RefTaskPrepareType: table<Theme>('type'),
  RefTaskSacredAnimalDraw: table<NamedTask>('id'),
  RefTaskSevenDay: table<SevenDayTask>('id'),
  RefTaskSevenDayTab: table<{ id: number; day: number; tabName: string }>('id'),
  RefTaskToken: table<NamedTask>('id'),
  RefTaskTokenReward: table<PassLevel>('id'),
  RefTimeChange: table<TimeChange>('id'),
  /** A part of an era. */
  RefTimeChapter: table<{
    id: number;
    timeChangeRefId: number;
    /** Of the player, at which its tasks come. */
    needLevel: number;
    name: string;
    desc: string;
    reward: GoodsList;
    storeDesc: string;
  }>('id'),
  RefTimeTaskChange: table<TimeTaskChange>('id'),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
