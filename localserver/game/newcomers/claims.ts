import type { CmdTaskStatusEnum } from '../../../src/netProto/CmdInterface';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { Store } from '../Store';
import { countWaiting, statusOf, take } from '../trade/tallies';
import type { Goal, Tally } from '../trade/tallies';

/** Rewards that a player may take once each, when he has come so far. The status of all has the values of tasks. */
export function rewardsOnce(name: string, goals: readonly Goal[], countOf: (store: Store) => number) {
  const tally = (store: Store): Tally => ({ count: countOf(store), taken: store.note(`taken ${name}`, () => []) });
  return {
    taken: (store: Store): readonly number[] => tally(store).taken,
    rows: (store: Store): { readonly id: number; readonly status: CmdTaskStatusEnum }[] =>
      goals.map((goal) => ({ id: goal.id, status: statusOf(tally(store), goal) })),
    waiting: (store: Store): number => countWaiting(tally(store), goals),
    take: (store: Store, id: number): GoodsList => take(tally(store), goals, id),
  };
}

interface Day {
  readonly day: number;
  readonly reward: GoodsList;
}

/** One for each of some days, by their numbers. */
export const dayGoals = (days: readonly Day[]): Goal[] =>
  days.map(({ day, reward }) => ({ id: day, target: day, rewards: reward }));
