import { CmdTaskStatusEnum } from '../../../src/netProto/CmdInterface';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { keyed, Refusal } from '../requests';

/** Something to reach, and what it brings. */
export interface Goal {
  readonly id: number;
  readonly target: number;
  readonly rewards: GoodsList;
}

/** How far a player is, and the goals whose rewards he has taken. */
export interface Tally {
  count: number;
  readonly taken: number[];
}

export function statusOf({ count: reached, taken }: Tally, { id, target }: Goal): CmdTaskStatusEnum {
  if (taken.includes(id)) return CmdTaskStatusEnum.TaskStatus_reward;
  return reached >= target ? CmdTaskStatusEnum.TaskStatus_complete : CmdTaskStatusEnum.TaskStatus_uncomplete;
}

const waits = (tally: Tally, goal: Goal): boolean => statusOf(tally, goal) === CmdTaskStatusEnum.TaskStatus_complete;

/** Notes that a player takes a reward, which he must have reached. */
export function take(tally: Tally | undefined, goals: readonly Goal[], id: number): GoodsList {
  const goal = goals.find((each) => each.id === id);
  if (!goal || !tally || !waits(tally, goal)) throw new Refusal(keyed('no_such'));
  tally.taken.push(id);
  return goal.rewards;
}

export const countWaiting = (tally: Tally | undefined, goals: readonly Goal[]): number =>
  tally ? goals.filter((goal) => waits(tally, goal)).length : 0;

/** What waits in it. */
export const unclaimedOf = (tally: Tally, goals: readonly Goal[]): GoodsList =>
  goals.filter((goal) => waits(tally, goal)).flatMap(({ rewards }) => rewards);
