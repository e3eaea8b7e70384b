import { CmdTaskStatusEnum } from '../../../src/netProto/CmdInterface';
import type { CmdTask } from '../../../src/netProto/messages';
import type { TaskCondition } from '../../../src/script/ref/rows/tasks';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { daily, duringActivity } from '../daily';
import { noteUnclaimed } from '../leftovers';
import { keyed, Refusal } from '../requests';
import { countWhile, whileRunning } from '../running';
import type { Store } from '../Store';
import { deedsOf, isCounted, progressSince, progressToday } from './progress';

const { TaskStatus_complete: COMPLETE, TaskStatus_reward: REWARDED } = CmdTaskStatusEnum;

export interface Challenge {
  readonly id: number;
  readonly completeCondition: readonly TaskCondition[];
  readonly rewards: GoodsList;
}

interface Counting {
  readonly taken: (store: Store) => Set<number>;
  readonly progress: (store: Store, task: Challenge) => CmdTask;
}

/** Tasks that are there again each day. */
export const challengesOf = (all: readonly Challenge[]) =>
  bookOf(all, { taken: daily(() => new Set<number>()), progress: progressToday });

/** Tasks of an activity: they ask for what players do while it runs. */
export function tasksDuring(activityId: number, all: readonly Challenge[]) {
  const run = duringActivity(activityId, (store) => ({ before: deedsOf(store), taken: new Set<number>() }));
  const book = bookOf(all, {
    taken: (store) => run(store).taken,
    progress: (store, task) => progressSince(store, task, run(store).before),
  });
  noteUnclaimed(activityId, book.unclaimed);
  return {
    ...book,
    waiting: countWhile(activityId, book.waiting),
    claim(store: Store, id: number): GoodsList {
      whileRunning(store, activityId);
      return book.claim(store, id);
    },
  };
}

function bookOf(all: readonly Challenge[], { progress, taken }: Counting) {
  const tasks = all.filter(isCounted);

  function row(store: Store, id: number): CmdTask {
    const task = tasks.find((each) => each.id === id);
    if (!task) throw new Refusal(keyed('no_such'));
    const state = progress(store, task);
    return taken(store).has(id) ? { ...state, cmdTaskStatusEnum: REWARDED } : state;
  }
  const rows = (store: Store): CmdTask[] => tasks.map(({ id }) => row(store, id));

  const isWaiting = ({ cmdTaskStatusEnum }: CmdTask): boolean => cmdTaskStatusEnum === COMPLETE;

  return {
    row,
    rows,
    /** How many rewards wait. */
    waiting: (store: Store): number => rows(store).filter(isWaiting).length,
    unclaimed: (store: Store): GoodsList => tasks.filter(({ id }) => isWaiting(row(store, id))).flatMap(({ rewards }) => rewards),
    claim(store: Store, id: number): GoodsList {
      if (!isWaiting(row(store, id))) throw new Refusal(keyed('no_such'));
      taken(store).add(id);
      return tasks.find((task) => task.id === id)!.rewards;
    },
  };
}
