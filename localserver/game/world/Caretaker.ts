import { now } from '../../protocol';

/** Seconds for which a part that has failed is left alone. */
const REST = 60;

/** Keeps the world going: a player or a part of it that fails is set aside for a while, and the others go on. */
export class Caretaker {
  /** Until when, by what has failed. */
  private readonly resting = new Map<string, number>();

  run(what: string, work: () => void): void {
    if ((this.resting.get(what) ?? 0) > now()) return;
    try {
      work();
      this.resting.delete(what);
    } catch (error) {
      console.error(`Set aside in the world of the local server, ${what}:`, error);
      this.resting.set(what, now() + REST);
    }
  }
}
