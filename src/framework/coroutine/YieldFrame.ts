/*
 * Compares the engine's frame counter with an end that is fixed when the wait is made.
 */
import { clock } from '../../engine';
import { YieldInstruction } from './YieldInstruction';

/** Waits for so many frames. */
export class YieldFrame extends YieldInstruction {
  static override readonly __cname: string = 'YieldFrame';

  private readonly end: number;

  private constructor(frames: number) {
    super();
    // Made in frame 10 with 2 frames, it is done from frame 12 on, however often it is asked.
    this.end = clock.frame + frames;
  }

  static getOrCreate(frames = 1): YieldFrame {
    return new YieldFrame(frames);
  }

  override isDone(): boolean {
    return clock.frame >= this.end;
  }
}
