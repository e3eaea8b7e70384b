import { CmdTaskStatusEnum } from '../../src/netProto/CmdInterface';
import type { Task, TimeTaskChange } from '../../src/script/ref/rows/tasks';
import { grant } from '../game/goods';
import type { Store } from '../game/Store';
import { haveServed } from '../game/tasks/captain';
import { countOutcome } from '../game/tasks/progress';
import { beginTasks, giveTask } from '../game/tasks/tasks';
import type { TaskCache } from '../game/tasks/tasks';
import { rowsOf } from '../tables';
import type { Equip } from '../veteran';

const { TaskStatus_complete: COMPLETE, TaskStatus_reward: REWARDED } = CmdTaskStatusEnum;

const STRIPES = 1_700_003;
/** Points that open two of the day's chests. */
const POINTS = 60;
/** Tasks that he has done for his next rank, all with three times the reward. */
const SERVICE = Array.from({ length: 30 }, () => 3);

function complete(store: Store, cache: TaskCache, { completeCondition, id }: Task, cmdTaskStatusEnum = COMPLETE): void {
  const tlCmdTaskCondition = completeCondition.map(({ number, type }) => ({ type, number: String(number) }));
  store.put(cache, { refId: id, tlCmdTaskCondition, cmdTaskStatusEnum }, id);
}

/** His last tasks and those of his era, in all states; and what the next rank in the army costs. */
export const equip: Equip = ({ store }) => {
  const [first] = beginTasks(store, true);
  complete(store, 'CmdTask', first!);
  const { socialTimes } = store.get('CmdPlayer')!;
  const [rewarded, waiting, ...others] = rowsOf<TimeTaskChange>('timeTaskChange').filter(({ time }) => time === socialTimes + 1);
  complete(store, 'CmdTaskTimeChange', rewarded!, REWARDED);
  complete(store, 'CmdTaskTimeChange', waiting!);
  for (const task of others) giveTask(store, 'CmdTaskTimeChange', task);
  grant(store, [{ refId: STRIPES, number: 1400 }]);
  haveServed(store, POINTS, SERVICE);
  // Some of the day's tasks are done, whichever he gets
  for (const outcome of ['jungle_win', 'resfield_collect', 'trail_win'] as const)
    for (let i = 0; i < 3; i++) countOutcome(store, outcome);
};
