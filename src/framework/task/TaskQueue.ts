import { BaseImpl } from '../base/BaseImpl';

/** Runs asynchronous tasks one after another. A task must not await another of its own queue. */
export class TaskQueue extends BaseImpl {
  static override readonly __cname: string = 'TaskQueue';

  /** Skipped, and completed with nothing, when its caller is destroyed before its turn. */
  queue<T extends object | null, A extends unknown[], R>(
    _caller: T,
    _task: (this: T, ...args: A) => R | Promise<R>,
    ..._args: A
  ): Promise<Awaited<R> | undefined> {
    throw new Error('not built yet');
  }

  /** The cancel handler runs, and gives the result, when the queue is stopped first. */
  queue2<T extends object | null, C extends object | null, A extends unknown[], R>(
    _caller: T,
    _task: (this: T, ...args: A) => R | Promise<R>,
    _cancelCaller: C,
    _cancel: ((this: C, ...args: A) => R | undefined) | null,
    ..._args: A
  ): Promise<Awaited<R> | undefined> {
    throw new Error('not built yet');
  }

  stop(): void {
    throw new Error('not built yet');
  }

  getIsRunning(): boolean {
    throw new Error('not built yet');
  }

  isQueueEmpty(): boolean {
    throw new Error('not built yet');
  }
}
