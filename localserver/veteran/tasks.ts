import { CmdTaskStatusEnum } from '../../src/netProto/CmdInterface';
import type { Task, TimeTaskChange } from '../../src/script/ref/rows/tasks';
import type { Store } from '../game/Store';
import { beginTasks, giveTask } from '../game/tasks/tasks';
import type { TaskCache } from '../game/tasks/tasks';
import { rowsOf } from '../tables';
import type { Equip } from '../veteran';

const { TaskStatus_complete: COMPLETE, TaskStatus_reward: REWARDED } = CmdTaskStatusEnum;

function complete(store: Store, cache: TaskCache, { completeCondition, id }: Task, cmdTaskStatusEnum = COMPLETE): void {
  const tlCmdTaskCondition = completeCondition.map(({ number, type }) => ({ type, number: String(number) }));
  store.put(cache, { refId: id, tlCmdTaskCondition, cmdTaskStatusEnum }, id);
}

/** His last tasks and those of his era, in all states. */
export const equip: Equip = ({ store }) => {
  const [first] = beginTasks(store, true);
  complete(store, 'CmdTask', first!);
  const { socialTimes } = store.get('CmdPlayer')!;
  const [rewarded, waiting, ...others] = rowsOf<TimeTaskChange>('timeTaskChange').filter(({ time }) => time === socialTimes + 1);
  complete(store, 'CmdTaskTimeChange', rewarded!, REWARDED);
  complete(store, 'CmdTaskTimeChange', waiting!);
  for (const task of others) giveTask(store, 'CmdTaskTimeChange', task);
};
