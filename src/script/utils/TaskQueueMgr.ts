import { BaseImpl } from '../../framework/base/BaseImpl';
import { TaskQueue } from '../../framework/task/TaskQueue';

/** Holds the queue through which every view comes and goes. */
export class TaskQueueMgr extends BaseImpl {
  static override readonly __cname: string = 'TaskQueueMgr';

  private static only: TaskQueueMgr | undefined;
  static get instance(): TaskQueueMgr {
    return (TaskQueueMgr.only ??= new TaskQueueMgr());
  }

  readonly taskQueue = new TaskQueue();

  override destroy(): void {
    this.taskQueue.destroy();
    super.destroy();
  }
}
