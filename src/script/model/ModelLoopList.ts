import { clock, reportFault } from '../../engine';

export interface LoopJob {
  /** Milliseconds between two runs; a multiple of the timer's period. */
  readonly time: number;
  /** Milliseconds since the last run. */
  timeLast?: number;
  /** One that answers true ends the round: those after it that were due wait for their next turn. */
  readonly classFunction: () => unknown;
  readonly caller: object;
}

/** Runs jobs of different periods on one timer, in the order of their list. */
export class ModelLoopList {
  private _loopTime = 1000;
  private _loopCfg: readonly LoopJob[] = [];

  startLoop(_owner: object, period: number, jobs: readonly LoopJob[]): void {
    this._loopTime = period;
    this._loopCfg = jobs;
    clock.loop(period, this, this.updateLoop);
  }

  clearLoop(): void {
    clock.clear(this, this.updateLoop);
  }

  updateLoop(): void {
    for (const job of this._loopCfg) {
      const passed = (job.timeLast ?? 0) + this._loopTime;
      job.timeLast = passed % job.time === 0 ? 0 : passed;
    }
    for (const job of this._loopCfg) if (job.timeLast === 0 && endsRound(job)) return;
  }
}

function endsRound({ classFunction, caller }: LoopJob): boolean {
  // One that fails must not stand in the way of the others
  try {
    return classFunction.call(caller) === true;
  } catch (error) {
    reportFault(error);
    return false;
  }
}
