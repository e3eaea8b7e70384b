import type { GoodsList } from '../../ref/rows/goods';
import type { TaskCondition } from '../../ref/rows/tasks';

/** A level of the box, in the table "welfareBox". */
export interface BoxLevel {
  readonly level: number;
  readonly img: string;
  /** Price of a step that leads to this level, of which it takes so many. */
  readonly perTimeConsume: GoodsList;
  readonly consumeTimes: number;
  /** The goods that the player gets in the end. */
  readonly boxId: number;
}

/** What brings tickets for such steps, in the table "welfareTask". */
export interface BoxTask {
  readonly id: number;
  readonly name: string;
  readonly rewards: GoodsList;
  readonly completeCondition: readonly TaskCondition[];
}
