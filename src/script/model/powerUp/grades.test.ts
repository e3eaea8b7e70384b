/*
 * Checks the grading helpers with plain numbers, so no game, cache or reference table is set up.
 * Most tests feed a table of inputs through one helper and compare grades. The heroes' test chains
 * `strongest` into `pairsOf`, as the pairs depend on who is left after the first.
 */
import { expect, it } from 'vitest';
import {
  bestScore,
  gradeOfEquipment,
  gradeOfGap,
  gradeOfGrowth,
  gradeOfStars,
  meanGrade,
  pairsOf,
  PowerUpLevel,
  reachableLevel,
  strongest,
} from './grades';

const { S, A, B, C, D, Lock } = PowerUpLevel;

const times = (count: number, quality: number): number[] => Array<number>(count).fill(quality);

it('grades by what is reached', () => {
  // The last input lies past the largest step, 6, so `findIndex` gives -1 and the grade falls to
  // D.
  expect([-1, 0, 1, 2, 3, 4, 5, 6, 7].map(gradeOfGap)).toEqual([S, S, A, A, B, B, C, C, D]);
  expect([10, 9, 8, 7, 6, 5, 4, 3, 2, 0].map(gradeOfStars)).toEqual([S, S, A, A, B, B, C, C, D, D]);
  // Steps aren't rounded: 7.9 misses 8 and is caught by 6, one place later, which makes it A.
  expect([8, 7.9, 6, 5.9, 4, 2, 1.9, -1].map(gradeOfGrowth)).toEqual([S, A, A, B, B, C, D, D]);
});

it.each([
  [times(8, 5), S],
  // One piece less, or more of a better quality, never makes it worse than the next grade
  [times(7, 5), A],
  [[...times(4, 5), ...times(2, 4)], A],
  [times(5, 5), B],
  [times(4, 3), B],
  [[...times(3, 5), 2], C],
  [times(3, 5), D],
  [times(9, 1), D],
  [[], D],
])('grades equipment of the qualities %j', (qualities, grade) => {
  // Better pieces count for lower steps too: three of quality 5 and one of 2 are four of at least
  // 2, hence C.
  expect(gradeOfEquipment(qualities)).toBe(grade);
});

it.each([
  [[S, A], A],
  [[S, D], B],
  [[B, Lock, undefined], B],
  [[C, D], D],
  [[Lock, Lock], Lock],
  [[Lock, undefined], Lock],
  [[undefined], undefined],
  [[], undefined],
])('grades a group of %j', (grades, grade) => {
  // S and D give (5 + 1) / 2 = 3, which is B; C and D give 1.5, rounded down to D.
  expect(meanGrade(grades)).toBe(grade);
});

it.each([
  ['nobody', [], []],
  ['one', [3], [[3]]],
  ['two', [3, 7], [[7, 3]]],
  // Who has fewer stars than the second one isn't looked at
  ['three', [3, 7, 5], [[7, 5]]],
  [
    'equal ones',
    [5, 7, 5],
    [
      [7, 5],
      [7, 5],
      [5, 5],
    ],
  ],
])('judges %s in pairs', (_, stars, pairs) => {
  const heroes = stars.map((starRefId) => ({ starRefId }));
  const found = pairsOf(strongest(heroes)).map((pair) => pair.map(({ starRefId }) => starRefId));
  // `pairsOf` wraps up to two heroes as they are, so nobody yields one empty group instead of no
  // groups.
  expect(found).toEqual(pairs.length ? pairs : [[]]);
});

it('takes the best grade and the highest value of all pairs', () => {
  expect(
    bestScore([
      { value: 1, grade: A },
      { value: 4, grade: C },
      { value: 0, grade: undefined },
    ]),
  ).toEqual({ value: 4, grade: A });
  expect(bestScore([{ value: 0, grade: undefined }])).toEqual({ value: 0, grade: undefined });
});

it('finds the level that a player can reach, whatever it needs first', () => {
  const steps = [
    { id: 1, level: 1, needPlayerLevel: 1 },
    // The two need each other
    { id: 1, level: 2, needPlayerLevel: 5, needPlayerTechLevel: [{ refId: 2, level: 1 }] },
    { id: 1, level: 3, needPlayerLevel: 5, needPlayerTechLevel: [{ refId: 3, level: 1 }] },
    { id: 2, level: 1, needPlayerLevel: 7, needPlayerTechLevel: [{ refId: 1, level: 3 }] },
  ];
  const reach = (player: number) =>
    reachableLevel(
      steps.filter(({ id }) => id === 1),
      player,
      ({ level, refId }) => steps.find((step) => step.id === refId && step.level === level),
    );
  // At 7, level 2 holds because the way back to technology 1 meets an id already seen. Level 3
  // needs technology 3, which has no step, so even 50 stops at 2.
  expect([0, 1, 6, 7, 50].map(reach)).toEqual([undefined, 1, 1, 2, 2]);
});
