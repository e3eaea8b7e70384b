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

/** What players have at some levels, which rise. Between these it grows evenly. */
export type Powers = readonly (readonly [level: number, power: number])[];

export function playerPowerAt(powers: Powers, level: number): number {
  const next = Math.max(
    1,
    powers.findIndex(([at]) => at >= level),
  );
  const [[from, weak], [to, strong]] = [powers[next - 1]!, powers[next]!];
  return Math.round(weak * (strong / weak) ** ((level - from) / (to - from)));
}

/** Monsters of a level have half of it: whoever sends his best army beats them, and hardly anybody falls. */
export const monsterPowerAt = (powers: Powers, level: number): number => Math.round(playerPowerAt(powers, level) / 2);
