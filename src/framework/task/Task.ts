import { clock } from '../../engine';
import { BaseImpl } from '../base/BaseImpl';
import { only } from '../base/only';

/** Waits on the engine's clock. Clearing the timers of a wait's caller means that it never ends. */
export class Task extends BaseImpl {
  static override readonly __cname: string = 'Task';

  static get instance(): Task {
    return only(Task);
  }

  delay(milliseconds: number, caller: object | null = null): Promise<void> {
    return new Promise((resolve) => clock.once(milliseconds, caller, resolve));
  }

  /** For what a faster game must not hurry, such as the network. */
  unscaledDelay(milliseconds: number, caller: object | null = null): Promise<void> {
    return new Promise((resolve) => clock.unscaledOnce(milliseconds, caller, resolve));
  }

  /** Ends on the first frame after so many have passed: one frame's delay ends on the second from now. */
  delayFrame(frames: number, caller: object | null = null): Promise<void> {
    return new Promise((resolve) => clock.frameOnce(frames + 1, caller, resolve));
  }

  /**
   * Tests every so many frames, beginning with the next, so that it never ends in the same step. With a limit it also ends at
   * the first test after that many milliseconds of the wall clock, which goes on while the app is hidden.
   */
  waitUntil(condition: () => boolean, caller: object | null = null, frames = 1, limit = 0): Promise<void> {
    const start = Date.now();
    return new Promise((resolve, reject) => {
      const test = (): void => {
        try {
          if (!condition.call(caller) && !(limit > 0 && Date.now() - start > limit)) return;
          resolve();
        } catch (error) {
          reject(error);
        }
        clock.clear(caller, test);
      };
      clock.frameLoop(frames, caller, test);
    });
  }
}
