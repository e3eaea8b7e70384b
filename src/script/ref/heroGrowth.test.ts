/*
 * Checks how far experience raises a hero, and what a new talent keeps of the old one's gain, with
 * made-up steps in place of tables.
 */
import { expect, it } from 'vitest';
import { carryOver, grow } from './heroGrowth';

/** Nobody rises above level 5. */
const stepTo = (level: number): number | undefined => (level > 5 ? undefined : level * 100);

// In the second case 50 + 500 pays 200 and 300 for levels 2 and 3 and leaves 50. In the third, 400
// of 1100 remain at the limit and don't count as used.
it.each([
  ['stays within the level', { level: 1, exp: 50 }, 149, 9, { level: 1, exp: 199, used: 149 }],
  ['rises by several levels', { level: 1, exp: 50 }, 500, 9, { level: 3, exp: 50, used: 500 }],
  ['stops at the limit, which the last book overshoots', { level: 2, exp: 100 }, 1000, 4, { level: 4, exp: 0, used: 600 }],
  ['stops at the highest level', { level: 4, exp: 0 }, 501, 9, { level: 5, exp: 0, used: 500 }],
  ['needs nothing at the limit', { level: 4, exp: 70 }, 1000, 4, { level: 4, exp: 70, used: 0 }],
])('a hero %s', (_, hero, given, limit, grown) => {
  expect(grow(hero, given, limit, stepTo)).toEqual(grown);
});

// The old span is 1000. A new one of 1500 turns 300 into 450; one of 1000 leaves it.
it.each([
  { gained: 300, to: [400, 1900], kept: 450 },
  { gained: 300, to: [900, 1900], kept: 300 },
  { gained: 0, to: [400, 1900], kept: 0 },
])('another talent keeps $kept of $gained', ({ gained, kept, to: [realizeInit, realizeMax] }) => {
  const from = { realizeInit: 200, realizeMax: 1200 };
  expect(carryOver(gained, from, { realizeInit: realizeInit!, realizeMax: realizeMax! })).toBe(kept);
});
