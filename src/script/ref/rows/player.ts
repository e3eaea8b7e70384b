import { lists, of, table } from '../table';
import type { Tables } from '../table';
import type { GoodsList } from './goods';

export interface PlayerLevel {
  readonly level: number;
  /** What the step to it takes. */
  readonly exp: number;
  readonly moneyCapacity: number;
}

/** When a function of the game is there. Those without a row always are. */
export interface FunctionLimit {
  readonly key: string;
  /** All must hold. */
  readonly condition: readonly LimitCondition[];
  readonly tips?: string;
  /** A part of the tutorial that must be over, and what tells so. */
  readonly guideSectionId?: number;
  readonly guideTips?: string;
}

/** What a level opens. */
export interface LevelUpFunction {
  readonly level: number;
  readonly icon: string;
  readonly name: string;
  readonly desc: string;
}

export interface LimitCondition {
  readonly type: 'attribute' | 'serverStartDate' | 'playerRegister' | 'playerRegisterKeep';
  /** An amount, or a day, counted from 1. */
  readonly number: number;
  /** What the player must have, or hours. */
  readonly subType: number;
  /** Day of the week, from 1, Monday, to 7, on which it opens next. */
  readonly openWeekly?: number;
}

/** A rank in the army. */
export interface PlayerCaptain {
  readonly id: number;
  readonly captain: string;
  readonly icon: string;
  /** Its keys are rates that tasks may have. */
  readonly randomRate: Readonly<Record<string, number>>;
  readonly condition: { readonly completeNum: number; readonly rateId: number };
  readonly consume: GoodsList;
}

export interface Flag {
  /** Of the country, such as "CN". */
  readonly key: string;
  readonly id: number;
  readonly icon: string;
  /** For the map. */
  readonly icon2: string;
  /** Row of `RefFlagArea`. */
  readonly area: number;
}

/** A continent. */
export interface FlagArea {
  readonly id: number;
  readonly area: string;
}

export interface VipLevel {
  readonly level: number;
  /** All points that the next level takes. */
  readonly levelUpScore: number;
  /** A privilege in each line; behind a "+" how much it is. */
  readonly desc: string;
  /** Presents that a player may give a day while players contend for popularity. */
  readonly charmNumber: number;
}

export const tables = {
  RefFlag: table<Flag>('key'),
  RefFlagArea: table<FlagArea>('id'),
  RefFlagId: of('flag', table<Flag>('id')),
  RefFunctionLimit: table<FunctionLimit>('key'),
  /** What a level brings. */
  RefLevelUpFunction: lists<LevelUpFunction>('level'),
  RefPlayerCaptain: table<PlayerCaptain>('id'),
  RefPlayerLevel: table<PlayerLevel>('level'),
  RefVipLevel: table<VipLevel>('level'),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
