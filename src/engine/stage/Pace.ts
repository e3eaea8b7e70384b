/** A frame that comes this much too early counts: screens differ from their nominal rate. Milliseconds. */
const EARLY = 4;
/** After a longer pause the app was away, and nothing of it is caught up. Milliseconds. */
const LONGEST = 1000;

/** Makes frames out of the moments at which the screen can show another picture. */
export class Pace {
  private last: number | undefined;

  /** How long the frame is that is due at a moment, in milliseconds; 0 when none is. */
  next(moment: number, frameRate: number): number {
    const interval = 1000 / frameRate;
    // Hosts count the moments from different times, so only their differences say something
    this.last ??= moment - interval;
    const passed = moment - this.last;
    if (passed < interval - EARLY) return 0;
    this.last = moment;
    return passed > LONGEST ? interval : passed;
  }

  /** The app was away until now. */
  skip(): void {
    this.last = undefined;
  }
}
