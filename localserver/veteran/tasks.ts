import { CmdTaskStatusEnum } from '../../src/netProto/CmdInterface';
import type { CmdTask } from '../../src/netProto/messages';
import type { Task, TimeTaskChange } from '../../src/script/ref/rows/tasks';
import { rowsOf } from '../tables';
import type { Equip } from '../veteran';

const { TaskStatus_complete: COMPLETE, TaskStatus_reward: REWARDED, TaskStatus_uncomplete: RUNNING } = CmdTaskStatusEnum;

const mainTasks = rowsOf<Task>('mainTask');
const eraTasks = rowsOf<TimeTaskChange>('timeTaskChange');

function begun({ id, completeCondition }: Task, cmdTaskStatusEnum: CmdTaskStatusEnum): CmdTask {
  const progress = (needed: number): string => String(cmdTaskStatusEnum === RUNNING ? Math.floor(needed / 3) : needed);
  const tlCmdTaskCondition = completeCondition.map(({ type, number }) => ({ type, number: progress(number) }));
  return { refId: id, cmdTaskStatusEnum, tlCmdTaskCondition };
}

/** His last tasks and those of his era, in all states. */
export const equip: Equip = ({ store }) => {
  for (const [i, task] of mainTasks.slice(-3).entries()) store.put('CmdTask', begun(task, i ? RUNNING : COMPLETE), task.id);
  const era = store.get('CmdPlayer')!.socialTimes;
  for (const [i, task] of eraTasks.filter(({ time }) => time === era).entries())
    store.put('CmdTaskTimeChange', begun(task, [REWARDED, COMPLETE, RUNNING][i] ?? RUNNING), task.id);
};
