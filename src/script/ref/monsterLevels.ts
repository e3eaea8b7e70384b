/** How far the levels of monsters lie below and above that of whoever can fight them. */
export interface Reach {
  readonly below: number;
  readonly above: number;
  /** The highest of all monsters. */
  readonly highest: number;
}

/** The lowest and the highest level of monsters that a player can fight. */
export function levelsFor(own: number, { above, below, highest }: Reach): [low: number, high: number] {
  const high = Math.min(own + above, highest);
  return [Math.min(high, Math.max(1, own - below)), high];
}

/** What a monster is for a player with these levels: those outside begin anew at the other end. */
export function levelWithin([low, high]: readonly [low: number, high: number], level: number): number {
  const count = high - low + 1;
  return low + ((((level - low) % count) + count) % count);
}
