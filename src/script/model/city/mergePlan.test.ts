import { expect, it } from 'vitest';
import type { CmdSoldier } from '../../../netProto/messages';
import { canMerge, planMerge } from './mergePlan';

it.each([
  { levels: [1, 1, 1, 2], cap: 4, takes: [2, 1, 1], makes: [3] },
  { levels: [1, 1, 1], cap: 3, takes: [1, 1], makes: [2] },
  { levels: [1, 1, 1, 1, 3, 3], cap: 3, takes: [1, 1, 1, 1], makes: [3] },
  { levels: [2, 1, 5, 1, 5], cap: 9, takes: [5, 5, 2, 1, 1], makes: [6, 3] },
  { levels: [3, 3, 4], cap: 3 },
  { levels: [1, 2, 3], cap: 9 },
])('soldiers of the levels $levels merge up to level $cap', ({ levels, cap, takes, makes }) => {
  const soldiers = levels.map((level, id) => ({ id, refId: 200_000 + level, level }) as CmdSoldier);
  const plan = planMerge(soldiers, cap);
  expect(plan?.tlData1.map(({ level }) => level)).toEqual(takes);
  expect(plan?.tlData2).toEqual(makes?.map((level) => ({ refId: 200_000 + level, level })));
  expect(canMerge(soldiers, cap)).toBe(!!plan);
});
