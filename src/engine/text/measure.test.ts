/*
 * Measures Chinese characters, a space and an emoji together.
 */
import { expect, it } from 'vitest';
import { measureText } from './measure';

it('gives emoji the room in which they are drawn', () => {
  expect(measureText('建筑 😀', '700 20px Sansita')).toEqual({ width: 70, height: 20 });
});
