import type { GoodsList } from '../../script/ref/rows/goods';

export interface Riddle {
  readonly id: number;
  readonly question: string;
  readonly option: readonly string[];
}

/** A station of the garden. */
export interface Station {
  readonly id: number;
  /** Energy for the way to it. */
  readonly consume: number;
  /** What its chest holds. */
  readonly rewards: GoodsList;
}

export interface LanternPack {
  readonly id: number;
  readonly payChannelId: number;
  /** How often a player may buy it. */
  readonly buyTimes: number;
  readonly rewards: GoodsList;
  /** Energy that comes with it. */
  readonly visitLife?: number;
}
