import { expect, it } from 'vitest';
import { placeOf } from './autoJoin';

it.each([
  [[7, 3, 5], 2],
  [[7, 3, undefined], undefined],
  [[7, undefined, 5], 1],
])('finds the place of the third in a queue: %o', (indices, place) => {
  const members = indices.map((index, i) => ({ playerId: BigInt(i), autoJoinEndTime: index ? 200 : 50, index: index ?? 1 }));
  expect(placeOf(2n, members, 100)).toBe(place);
  expect(placeOf(9n, members, 100)).toBeUndefined();
});
