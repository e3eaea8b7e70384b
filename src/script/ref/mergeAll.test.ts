/*
 * Checks the merging in two ways: fixed stocks with known results, then random stocks against a
 * plain loop that carries merges upward. Both build their stock by position, so the first number
 * belongs to id 1.
 */
import { describe, expect, it } from 'vitest';
import { mergeAll } from './mergeAll';

/** Three of each level make one of the next, up to level 6. */
const rowOf = (id: number) => (id < 6 ? { id, composeRefId: id + 1, number: 3 } : undefined);
const stockOf = (...numbers: number[]) => numbers.map((number, i) => ({ refId: i + 1, number }));

describe('merging all', () => {
  // With 3 and 2, the three of level 1 make a third of level 2, and those three make one of level
  // 3. Level 2 thus ends 2 lower and counts as used, not made.
  it.each([
    { has: [3, 1], used: { 1: 3 }, made: { 2: 1 } },
    { has: [9], used: { 1: 9 }, made: { 3: 1 } },
    { has: [9, 1], used: { 1: 9 }, made: { 3: 1 } },
    { has: [3, 2], used: { 1: 3, 2: 2 }, made: { 3: 1 } },
    { has: [2, 2], used: {}, made: {} },
  ])('of $has uses $used for $made', ({ has, used, made }) => {
    const merges = mergeAll(stockOf(...has), rowOf);
    const amounts = (goods: typeof merges.used) => Object.fromEntries(goods.map(({ refId, number }) => [refId, number]));
    expect([amounts(merges.used), amounts(merges.made)]).toEqual([used, made]);
  });

  it('leaves what going up level by level leaves', () => {
    for (let run = 0; run < 200; run++) {
      const has = Array.from({ length: 6 }, () => Math.floor(Math.random() * 20));
      const left = [...has];
      for (let level = 0; level < 5; level++) {
        left[level + 1]! += Math.floor(left[level]! / 3);
        left[level]! %= 3;
      }
      // Reversed, the stock lists high levels first, so a level already visited must merge again
      // once a lower one adds to it.
      const { made, used } = mergeAll(stockOf(...has).toReversed(), rowOf);
      for (const { number, refId } of used) has[refId - 1]! -= number;
      for (const { number, refId } of made) has[refId - 1]! += number;
      expect(has).toEqual(left);
    }
  });
});
