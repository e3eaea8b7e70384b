const MOST = 80;
/** Ticks to a step from each of these percentages on. */
const SLOWER: Readonly<Record<number, number>> = { 50: 4, 65: 8, 75: 20 };

/** Progress while nobody knows how much is left: quick at first, then slower and slower. */
export class Pacing {
  percent = 8;
  /** 0 while every tick is a step. */
  ticksToStep = 0;
  ticks = 0;

  tick(): void {
    if (this.ticksToStep && ++this.ticks % this.ticksToStep) return;
    this.percent = Math.min(this.percent + 1, MOST);
    this.ticksToStep = SLOWER[this.percent] ?? this.ticksToStep;
  }
}
