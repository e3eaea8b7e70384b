import { CmdTaskStatusEnum } from '../../../src/netProto/CmdInterface';
import type { CmdTask } from '../../../src/netProto/messages';
import type { TaskCondition } from '../../../src/script/ref/rows/tasks';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { daily } from '../daily';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { isCounted, progressToday } from './progress';

const { TaskStatus_complete: COMPLETE, TaskStatus_reward: REWARDED } = CmdTaskStatusEnum;

export interface Challenge {
  readonly id: number;
  readonly completeCondition: readonly TaskCondition[];
  readonly rewards: GoodsList;
}

/** Tasks that are there again each day. */
export function challengesOf(all: readonly Challenge[]) {
  const tasks = all.filter(isCounted);
  const taken = daily(() => new Set<number>());

  function row(store: Store, id: number): CmdTask {
    const task = tasks.find((each) => each.id === id);
    if (!task) throw new Refusal(keyed('no_such'));
    const state = progressToday(store, task);
    return taken(store).has(id) ? { ...state, cmdTaskStatusEnum: REWARDED } : state;
  }

  return {
    row,
    rows: (store: Store): CmdTask[] => tasks.map(({ id }) => row(store, id)),
    claim(store: Store, id: number): GoodsList {
      if (row(store, id).cmdTaskStatusEnum !== COMPLETE) throw new Refusal(keyed('no_such'));
      taken(store).add(id);
      return tasks.find((task) => task.id === id)!.rewards;
    },
  };
}
