/** How a soldier is repaired, as requests name it. */
export enum FixType {
  /** May cost a level. */
  normal = 1,
  /** Earned with a video. */
  exclusive,
}

const SAFE_LEVEL = 10;

/** Whether a usual repair takes a level: only from soldiers above the safe one, and not every other time. */
export const costsLevel = (level: number, repairs: number): boolean => level > SAFE_LEVEL && (!repairs || repairs % 2 === 1);
