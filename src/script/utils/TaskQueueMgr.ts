import { BaseImpl } from '../../framework/base/BaseImpl';
import { only } from '../../framework/base/only';
import { TaskQueue } from '../../framework/task/TaskQueue';

/** Holds the queue through which every view comes and goes. */
export class TaskQueueMgr extends BaseImpl {
  static override readonly __cname: string = 'TaskQueueMgr';

  static get instance(): TaskQueueMgr {
    return only(TaskQueueMgr);
  }

  readonly taskQueue = new TaskQueue();

  override destroy(): void {
    this.taskQueue.destroy();
    super.destroy();
  }
}
