/** Items of a level, and how many of them. */
type Taken = readonly [level: number, number: number];

/**
 * What raises a decoration by one level, when `count` items make one of the next: as many as its own level lacks, or more of
 * lower levels. Nothing if there are too few.
 */
export function itemsToRaise(level: number, count: number, ownedOf: (level: number) => number): Taken[] | undefined {
  const taken: Taken[] = [];
  // In items of level 1
  let missing = (count - 1) * count ** (level - 1);
  for (let each = level; each > 0 && missing; each--) {
    const worth = count ** (each - 1);
    const number = Math.min(ownedOf(each), Math.floor(missing / worth));
    missing -= number * worth;
    if (number) taken.push([each, number]);
  }
  return missing ? undefined : taken;
}

/** Decorations of one kind and level. */
export interface OfLevel<D> {
  readonly level: number;
  readonly decorations: readonly D[];
  /** How many of them do something for the city. */
  readonly effective: number;
}

/** The highest level first. No more than `most` of a kind do something, those of the highest levels. */
export function byLevel<D extends { readonly level: number }>(decorations: readonly D[], most: number): OfLevel<D>[] {
  const levels = [...new Set(decorations.map(({ level }) => level))].sort((a, b) => b - a);
  let left = most;
  return levels.map((level) => {
    const equal = decorations.filter((each) => each.level === level);
    const effective = Math.min(equal.length, left);
    left -= effective;
    return { level, decorations: equal, effective };
  });
}
