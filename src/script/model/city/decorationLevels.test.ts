import { expect, it } from 'vitest';
import { itemsToRaise } from './decorationLevels';

it.each([
  // Three of a level make one of the next
  { level: 2, owned: [0, 2], taken: [[2, 2]] },
  { level: 2, owned: [6, 0], taken: [[1, 6]] },
  {
    level: 2,
    owned: [9, 1],
    taken: [
      [2, 1],
      [1, 3],
    ],
  },
  { level: 2, owned: [2, 1], taken: undefined },
  { level: 1, owned: [2, 9], taken: [[1, 2]] },
])('raises a decoration of level $level with $owned', ({ level, owned, taken }) => {
  expect(itemsToRaise(level, 3, (each) => owned[each - 1]!)).toEqual(taken);
});
