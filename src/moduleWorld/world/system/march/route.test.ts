/*
 * Checks the geometry of marches on bare numbers, without entering a world: routeBetween builds
 * each route, from which direction, lean and visible part are then derived.
 */
import { expect, it } from 'vitest';
import { piecesOf } from './MarchLine';
import { directionOf, leanOf, partWithin, routeBetween } from './route';

// To the right is 0 degrees: (0 + 6) % 8 + 1 = 7. The way with the square root has 30 degrees,
// which round to one step of 45, so it looks to 8 and leans by 30 - 45 = -15.
it.each([
  { to: [0, 100], looks: 1 },
  { to: [-100, 100], looks: 2 },
  { to: [-100, 0], looks: 3 },
  { to: [-100, -100], looks: 4 },
  { to: [0, -100], looks: 5 },
  { to: [100, -100], looks: 6 },
  { to: [100, 0], looks: 7 },
  { to: [100, 100], looks: 8 },
  { to: [Math.sqrt(3), 1], looks: 8, leans: -15 },
  { to: [0, 0], looks: 7 },
])('soldiers who go by $to look in direction $looks', ({ to: [x = 0, y = 0], looks, leans = 0 }) => {
  const route = routeBetween({ x: 10, y: 20 }, { x: 10 + x, y: 20 + y });
  expect(directionOf(route)).toBe(looks);
  expect(leanOf(route)).toBeCloseTo(leans);
});

it('has a piece of the line for each 48 pixels, but none below the target', () => {
  expect([0, 40, 62.4, 63, 480, 490, 500].map(piecesOf)).toEqual([0, 0, 0, 1, 9, 9, 10]);
});

// The first way enters after 100 of its 400 pixels and leaves after 200. The third enters the
// columns at 90 / 140 but has left the rows at 50 / 140, so last is below first.
it.each([
  { what: 'crosses it', from: [-100, 50], to: [300, 50], part: [0.25, 0.5] },
  { what: 'begins in it', from: [50, 50], to: [50, 250], part: [0, 0.25] },
  { what: 'passes its corner', from: [-90, 50], to: [50, 190], part: undefined },
  { what: 'runs beside it', from: [-10, 0], to: [-10, 100], part: undefined },
])('knows which part of a way lies on the screen when it $what', ({ from, to, part }) => {
  const point = ([x = 0, y = 0]: number[]) => ({ x, y });
  const { first, last } = partWithin(routeBetween(point(from), point(to)), { x: 0, y: 0, width: 100, height: 100 });
  expect(last < first ? undefined : [first, last]).toEqual(part);
});
