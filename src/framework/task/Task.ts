import { BaseImpl } from '../base/BaseImpl';

/** Waits on the engine's clock. Clearing the timers of a wait's caller means that it never ends. */
export class Task extends BaseImpl {
  static override readonly __cname: string = 'Task';

  private static only: Task | undefined;
  static get instance(): Task {
    return (Task.only ??= new Task());
  }

  delay(_milliseconds: number, _caller?: object): Promise<void> {
    throw new Error('not built yet');
  }

  delayFrame(_frames: number, _caller?: object): Promise<void> {
    throw new Error('not built yet');
  }

  /** Tests every so many frames; with a limit it ends after that many milliseconds at the latest. */
  waitUntil(_condition: () => boolean, _caller?: object, _frames = 1, _limit = 0): Promise<void> {
    throw new Error('not built yet');
  }
}
