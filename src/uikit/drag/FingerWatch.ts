import { stage } from '../../engine';
import type { StageEvent } from '../../engine';

/** Tells where a finger that is down goes, wherever on the stage that is, until it is lifted or lost. */
export class FingerWatch {
  constructor(
    readonly id: number,
    private readonly moved: (event: StageEvent) => void,
    private readonly ended: (event: StageEvent) => void,
  ) {
    // The stage itself hears `out` only of fingers that got lost
    stage.on('move', this, this.onMove).on('release', this, this.onEnd).on('out', this, this.onEnd);
  }

  stop(): void {
    stage.offAll(this);
  }

  private onMove(event: StageEvent): void {
    if (event.touchId !== this.id) return;
    if (event.touches.some(({ id }) => id === this.id)) this.moved(event);
    // Somebody stopped its release before it came here
    else this.onEnd(event);
  }

  private onEnd(event: StageEvent): void {
    if (event.touchId !== this.id) return;
    this.stop();
    this.ended(event);
  }
}
