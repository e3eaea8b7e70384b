const PLACES = 10;
/** Steps that each spin takes at least. */
const LEAST = 25;
/** So many before its end it becomes slower. */
const SLOW = 10;
/** Ticks for which it rests on the prize. */
const REST = 6;

/** A wheel with ten places, counted from 1, that comes to rest on one of them. It stays there until it turns again. */
export class Spin {
  private position = 0;
  /** Steps to go; below 0 it rests. */
  private left: number | undefined;
  private wait = 0;

  get isRunning(): boolean {
    return this.left !== undefined;
  }

  start(place: number): void {
    const reached = (this.position + LEAST) % PLACES;
    this.wait = 0;
    this.left = LEAST + place - reached + (place < reached ? PLACES : 0);
  }

  /** Answers the place that it has come to, or that it has ended. */
  tick(): number | 'end' | undefined {
    if (this.left === undefined) return undefined;
    if (this.left <= 0) {
      if (this.left-- > -REST) return undefined;
      this.left = undefined;
      return 'end';
    }
    if (this.left <= SLOW && this.wait <= 0) this.wait = Math.floor(15 / Math.max(this.left, 2));
    if (--this.wait > 0) return undefined;
    this.left--;
    this.position = (this.position % PLACES) + 1;
    return this.position;
  }
}
