import { afterEach, expect, it } from 'vitest';
import { measureText, measuring } from './measure';

const { prepare } = measuring;

afterEach(() => void (measuring.prepare = prepare));

it('measures a text as it will be shown, with its emoji replaced', () => {
  measuring.prepare = (text) => text.replace('😀', '*');
  expect(measureText('建筑 😀', '700 20px Sansita')).toEqual({ width: 60, height: 20 });
});
