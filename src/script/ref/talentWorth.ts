import type { Goods, GoodsList } from './rows/goods';
import { sumOf } from './sumOf';

/** A talent of the player's office: its level, and how many seconds are left of the next one if that is under way. */
export interface Learned {
  readonly refId: number;
  readonly level: number;
  readonly left?: number | undefined;
}

interface Lesson {
  readonly consume: GoodsList;
  readonly consumeTime: number;
}

/**
 * What players get back for talents that they give up: all that they have paid, and for the time items that save as much. `lamp`
 * is such an item with the seconds that it saves.
 */
export function returnsOf(
  talents: readonly Learned[],
  lesson: (refId: number, level: number) => Lesson | undefined,
  lamp?: Goods,
) {
  let seconds = 0;
  const paid: Goods[] = [];
  for (const { left, level, refId } of talents) {
    const levels = level + Number(left !== undefined);
    seconds -= left ?? 0;
    for (let each = 1; each <= levels; each++) {
      const { consume = [], consumeTime = 0 } = lesson(refId, each) ?? {};
      seconds += consumeTime;
      paid.push(...consume);
    }
  }
  const lamps = lamp ? Math.floor(seconds / lamp.number) : 0;
  return sumOf(lamps > 0 ? [...paid, { refId: lamp!.refId, number: lamps }] : paid);
}

/** Diamonds that end a lesson at once. */
export const priceOfTime = (seconds: number, step: number, price: number): number =>
  Math.ceil(Math.max(0, seconds) / step) * price;
