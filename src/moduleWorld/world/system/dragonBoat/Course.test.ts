import { expect, it } from 'vitest';
import { Course } from './Course';

// Corners at (114, 98) and (886, 502)
const course = new Course(1000, 600, 128, 96);

it.each([
  { way: 0, is: [114, 98, 'right', 0] },
  { way: 771, is: [885, 98, 'right', 771] },
  { way: 772, is: [886, 98, 'down', 772] },
  { way: 772 + 404, is: [886, 502, 'left', 1176] },
  { way: 772 * 2 + 404, is: [114, 502, 'up', 1948] },
  { way: 2352 + 10, is: [124, 98, 'right', 10] },
])('leads a boat around the map: after $way pixels it is at $is', ({ way, is }) => {
  const { dir, distance, x, y } = course.placeAt(way);
  expect([x, y, dir, distance]).toEqual(is);
});

it('cuts speeds to three decimals', () => expect(course.speedFor(700)).toBe(3.36));
