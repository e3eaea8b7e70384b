/*
 * Checks that reading a message keeps integers beyond 2^53 exact, as bigints.
 */
import { expect, it } from 'vitest';
import { readMessage } from './shell';

it('reads long ids of players to the last digit', () => {
  expect(readMessage('{"msgType":"login","uid":1234567890123456789}')?.uid).toBe(1234567890123456789n);
});
