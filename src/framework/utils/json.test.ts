/*
 * Holds `readJson` and `writeJson` to being exact inverses on compact JSON, with ids of 64 bits
 * kept to the last digit.
 */
import { expect, it } from 'vitest';
import { readJson, writeJson } from './json';

const LONG = 9_223_372_036_854_775_807n;

// The second row marks the border: 2^53 - 1 stays a plain number, 2^53 becomes a `bigint`. Digits
// inside texts and keys stay as they are, even behind escaped quotes.
it.each([
  { text: '{"mailId":9223372036854775807,"x":12,"icon":"a"}', value: { mailId: LONG, x: 12, icon: 'a' } },
  { text: '[9007199254740991,9007199254740992,-9223372036854775807]', value: [2 ** 53 - 1, 2n ** 53n, -LONG] },
  // Neither an id nor all digits of one
  { text: '[0.12345678901234568,1e+25,"9223372036854775807"]', value: [0.12345678901234568, 1e25, String(LONG)] },
  // Words of players that look like JSON
  {
    text: '{"a\\\\":"\\":9223372036854775807,","9223372036854775807":[{"id":9223372036854775807}]}',
    value: { 'a\\': `":${LONG},`, [String(LONG)]: [{ id: LONG }] },
  },
  { text: '9223372036854775807', value: LONG },
  { text: 'null', value: null },
])('reads and writes $text', ({ text, value }) => {
  expect(readJson(text)).toEqual(value);
  expect(writeJson(value)).toBe(text);
});

it('leaves out what has no value, as JSON does', () => {
  const value = { icon: undefined, list: [undefined, () => {}], far: Infinity };
  expect([writeJson(value), writeJson(undefined)]).toEqual([JSON.stringify(value), 'null']);
});

// The text is parsed as it came before long numbers are quoted. Otherwise the one with a leading
// zero would turn into a valid text and pass.
it.each(['', '{"id":}', '012345678901234567890', '{"id":9223372036854775807'])('refuses %j', (text) => {
  expect(() => readJson(text)).toThrow(SyntaxError);
});
