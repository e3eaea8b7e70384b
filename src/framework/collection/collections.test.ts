/*
 * Checks which keys TDic takes for one and that TMap goes by identity instead.
 */
import { expect, it } from 'vitest';
import { TDic } from './TDic';
import { TMap } from './TMap';

it('keeps texts and numbers in the order of their coming, as one key', () => {
  const rows = new TDic<string>();
  for (const [key, value] of [
    ['b', 'one'],
    [5, 'two'],
    ['5', 'three'],
    ['constructor', 'four'],
  ] as const)
    rows.set(key, value);
  // Setting '5' after 5 replaces the value but keeps its place, so 'three' stands second.
  expect([rows.keys, rows.values, rows.length]).toEqual([['b', '5', 'constructor'], ['one', 'three', 'four'], 3]);
  rows.remove('constructor');
  // `dict` has no prototype, so a removed 'constructor' is really undefined there and not the
  // inherited function.
  expect([rows.get(5), rows.get('constructor'), rows.dict.constructor]).toEqual(['three', undefined, undefined]);
});

it.each([
  [5, 5n, true],
  [1.5, '1.5', true],
  [0, '', false],
  [5, '05', false],
  [2n ** 53n + 1n, '9007199254740993', true],
  [2n ** 53n + 1n, 2n ** 53n, false],
])('takes %o and %o for one key: %o', (key, other, isSame) => {
  const rows = new TDic<string>();
  rows.set(key, 'here');
  expect([rows.has(other), rows.keys]).toEqual([isSame, [String(key)]]);
});

it('tells objects with equal contents apart', () => {
  const [one, other] = [{ id: 1 }, { id: 1 }];
  const map = new TMap<object, string>();
  map.set(one, 'one');
  map.set(other, 'other');
  expect([map.get(one), map.get({ id: 1 }), map.values]).toEqual(['one', undefined, ['one', 'other']]);
});
