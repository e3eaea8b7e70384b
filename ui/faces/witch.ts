import { frames } from '../blocks';
import type { Package } from '../blocks';

/** By the numbers of her directions. The pictures begin with the last one, the lower right. */
const direction = (number: number): [name: string, items: Package] => {
  const clip = (first: number, last: number, interval: number) =>
    frames('city-witch', `city_witch_${number % 8}_`, interval, [first, last]);
  return [`soldier_witch_0${number}`, { idle: clip(0, 0, 140), run: clip(1, 6, 90), skill: clip(7, 11, 110) }];
};

export const packages = Object.fromEntries([
  ...[1, 2, 3, 4, 5, 6, 7, 8].map(direction),
  ['soldier_witch_die', { die06: frames('city-witch', 'city_witch_2_', 140, [12, 12]) }],
]);
