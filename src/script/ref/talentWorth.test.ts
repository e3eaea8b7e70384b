/*
 * Checks what given up talents return and what ending a lesson costs, with lessons whose price and
 * time grow by level.
 */
import { expect, it } from 'vitest';
import { priceOfTime, returnsOf } from './talentWorth';

const lesson = (_: number, level: number) => ({
  consume: [
    { refId: 12, number: 100 * level },
    { refId: 7, number: 1 },
  ],
  consumeTime: 100 * level,
});
const lamp = { refId: 9, number: 150 };

// For two talents, levels 1 and 2 of one and 1 of the other take 100 + 200 + 100 = 400 seconds,
// which fill two lamps of 150.
it.each([
  ['nothing learned', [{ refId: 1, level: 0 }], []],
  ['less than a lamp', [{ refId: 1, level: 1 }], ['12: 100', '7: 1']],
  [
    'two talents',
    [
      { refId: 1, level: 2 },
      { refId: 2, level: 1 },
    ],
    ['12: 400', '7: 3', '9: 2'],
  ],
  // The next level is paid for, but 60 of its 200 seconds are still to come
  ['a lesson under way', [{ refId: 1, level: 1, left: 60 }], ['12: 300', '7: 2', '9: 1']],
])('gives back what %s has cost', (_, learned, goods) => {
  expect(returnsOf(learned, lesson, lamp).map(({ number, refId }) => `${refId}: ${number}`)).toEqual(goods);
});

// With steps of 60 seconds at 10 each, 121 seconds already cost three steps.
it('sells time in whole steps', () => {
  expect([120, 121, 0, -3].map((seconds) => priceOfTime(seconds, 60, 10))).toEqual([20, 30, 0, 0]);
});
