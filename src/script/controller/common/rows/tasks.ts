import { BigNumberUtil } from '../../../../framework/utils/BigNumberUtil';
import { CmdTaskStatusEnum } from '../../../../netProto/CmdInterface';
import type { CmdActivityTask, CmdTask } from '../../../../netProto/messages';
import type { Component } from '../../../../uikit';
import { localHour } from '../../../utils/localHour';
import { fill, turn, write } from './children';

const { TaskStatus_complete: DONE, TaskStatus_reward: REWARDED, TaskStatus_uncomplete: OPEN } = CmdTaskStatusEnum;

/** What waits for the player first, what is over last. */
const ORDER = [DONE, OPEN, REWARDED];

type Task = Pick<CmdTask, 'refId' | 'cmdTaskStatusEnum'>;

/** A view with tasks, which sees to the buttons of their rows. */
export interface TaskHost {
  onGoTo?(data: unknown, task: Task | undefined): unknown;
  onGetReward?(refId: number, item: Component): unknown;
}

export const taskRows = {
  onGoTo(_data: unknown, _task: Task | undefined): void {},
  onGetReward(_refId: number, _item: Component): void {},

  /** Called on the view that has the row: `CtrlCommon.loadTaskStatus.call(this, item, task, data)`. */
  loadTaskStatus(this: TaskHost, item: Component, task: Task | undefined, data?: unknown): void {
    const status = task?.cmdTaskStatusEnum ?? OPEN;
    turn(item, '状态', status === OPEN ? '不可领取' : status === DONE ? '未领取' : '已领取');
    if (status === OPEN && this.onGoTo) item.tm('按钮_前往')?.setClick(null, () => this.onGoTo!(data, task));
    if (status === DONE) item.tm('按钮_领取')?.setClick(null, () => this.onGetReward?.(task!.refId, item));
    fill(item, '文本_刷新时间', { time: localHour() });
  },

  /** All tasks of a table. Servers may tell only of those that have begun. */
  tasksOf(ids: readonly number[], told: readonly CmdActivityTask[]): CmdActivityTask[] {
    const known = new Map(told.map((task) => [task.refId, task]));
    return ids.map((refId) => known.get(refId) ?? { refId, tlCmdTaskCondition: [], cmdTaskStatusEnum: OPEN });
  },

  sortTaskByStatus(a: Task, b: Task): number {
    return ORDER.indexOf(a.cmdTaskStatusEnum) - ORDER.indexOf(b.cmdTaskStatusEnum) || a.refId - b.refId;
  },

  loadTaskPrg(item: Component, max: number, task: Pick<CmdTask, 'tlCmdTaskCondition'> | undefined): void {
    const done = Math.min(Number(task?.tlCmdTaskCondition[0]?.number ?? 0), max);
    write(item, '文本_任务进度', `${BigNumberUtil.shotNumber(done)}/${BigNumberUtil.shotNumber(max)}`);
  },
};
