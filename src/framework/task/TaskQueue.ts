import { clock, reportFault } from '../../engine';
import { BaseImpl } from '../base/BaseImpl';
import { isGone } from '../base/destroyable';

interface QueuedTask {
  readonly caller: object | null;
  run(): unknown;
  /** Answers what a cancelled task ends with. */
  cancel(): unknown;
  resolve(result: unknown): void;
  reject(error: unknown): void;
}

/**
 * Runs asynchronous tasks one after another. A task must not await another of its own queue: that one starts only after it.
 * One that throws rejects whoever awaits it, and the next one runs.
 */
export class TaskQueue extends BaseImpl {
  static override readonly __cname: string = 'TaskQueue';

  private readonly waiting: QueuedTask[] = [];
  private running: QueuedTask | undefined;
  private awake = false;
  private busy = false;
  private stopping = false;

  /** True from the moment the first waiting task is taken up until none is left. */
  get isBusy(): boolean {
    return this.busy;
  }

  /** Skipped, and completed with nothing, when its caller is destroyed before its turn. */
  queue<T extends object | null, A extends unknown[], R>(
    caller: T,
    task: (this: T, ...args: A) => R | Promise<R>,
    ...args: A
  ): Promise<Awaited<R> | undefined> {
    return this.queue2(caller, task, null, null, ...args);
  }

  /** The cancel handler runs, and gives the result, when the queue is stopped first. */
  queue2<T extends object | null, C extends object | null, A extends unknown[], R>(
    caller: T,
    task: (this: T, ...args: A) => R | Promise<R>,
    cancelCaller: C,
    cancel: ((this: C, ...args: A) => R | undefined) | null,
    ...args: A
  ): Promise<Awaited<R> | undefined> {
    return new Promise((resolve, reject) => {
      this.waiting.push({
        caller,
        run: () => task.apply(caller, args),
        cancel: () => (isGone(cancelCaller) ? undefined : cancel?.apply(cancelCaller, args)),
        resolve,
        reject,
      });
      if (this.awake) return;
      // Whoever queues goes on first
      this.awake = true;
      queueMicrotask(() => this.work());
    });
  }

  /** Cancels the waiting tasks at once and gives up the running one on the next frame; what that one still does is its own. */
  stop(): void {
    if (!this.getIsRunning()) return;
    if (this.running && !this.stopping) clock.frameOnce(1, this, this.giveUp);
    this.stopping = true;
    for (const task of this.waiting.splice(0))
      if (isGone(task.caller)) task.resolve(undefined);
      else cancel(task);
  }

  override destroy(): void {
    this.stop();
    super.destroy();
  }

  getIsRunning(): boolean {
    return this.busy || !this.isQueueEmpty();
  }

  /** Tasks that wait; the running one isn't among them. */
  getQueueCount(): number {
    return this.waiting.length;
  }

  isQueueEmpty(): boolean {
    return !this.waiting.length;
  }

  /** The last task runs. */
  isQueueEmptyButBusy(): boolean {
    return this.busy && this.isQueueEmpty();
  }

  /** True from `stop` until the running task has ended or was given up. */
  isStopping(): boolean {
    return this.stopping;
  }

  /** Starts the next task, or rests when there is none. */
  private work(): void {
    this.busy = !this.isQueueEmpty();
    for (let task = this.waiting.shift(); task; task = this.waiting.shift()) {
      if (isGone(task.caller)) task.resolve(undefined);
      else if (this.stopping || this.destroyed) cancel(task);
      else return this.start(task);
    }
    this.awake = this.busy = this.stopping = false;
  }

  private start(task: QueuedTask): void {
    this.running = task;
    new Promise((resolve) => resolve(task.run())).then(
      (result) => this.end(task, () => task.resolve(result)),
      // Nobody else would hear of what fails after it was given up
      (error) => (this.running === task ? this.end(task, () => task.reject(error)) : reportFault(error)),
    );
  }

  /** Completes a task and starts the next in the same step, before the code that awaited this one goes on. */
  private end(task: QueuedTask, complete: () => void): void {
    if (this.running !== task) return;
    this.running = undefined;
    clock.clear(this, this.giveUp);
    complete();
    this.work();
  }

  private giveUp(): void {
    const task = this.running;
    if (task) this.end(task, () => cancel(task));
  }
}

function cancel(task: QueuedTask): void {
  try {
    task.resolve(task.cancel());
  } catch (error) {
    task.reject(error);
  }
}
