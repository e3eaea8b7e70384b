import type { GoodsList } from '../../script/ref/rows/goods';

/** For so many points. */
export interface PointReward {
  readonly id: number;
  readonly needPoint: number;
  readonly reward: GoodsList;
}

export interface PlaceReward {
  readonly startRank: number;
  /** Below 0 for all places after the first one. */
  readonly endRank: number;
  readonly icon: string;
  readonly reward: GoodsList;
}
