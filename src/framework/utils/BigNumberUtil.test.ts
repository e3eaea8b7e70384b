/*
 * Checks the arithmetic, comparisons and short form of BigNumberUtil with values on both sides of
 * its switch from plain numbers to the decimal library, which comes at nine characters. The hooks
 * put two units in place of the game's own, since the short form reads them at each call, and
 * restore them after each test.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { neighbours } from '../neighbours';
import { BigNumberUtil } from './BigNumberUtil';

const { bigNumbers } = neighbours;
/**
 * Ascending, since `shotNumber` stops at the first unit that the amount doesn't reach.
 */
const UNITS = [
  { data: { minNum: 1000, num: 1000, flag: 'K' } },
  { data: { minNum: '1000000000', num: '1000000000', flag: 'B' } },
];

beforeEach(() => void (neighbours.bigNumbers = () => UNITS));
afterEach(() => void (neighbours.bigNumbers = bigNumbers));

it('calculates exactly beyond 2^53', () => {
  expect(BigNumberUtil.sum('9007199254740992', 1n, 1, '0.1')).toBe('9007199254740994.1');
  expect(BigNumberUtil.minus('123456789012345678901234567890', 1)).toBe('123456789012345678901234567889');
  expect(BigNumberUtil.multipliedBy('9007199254740993', '9007199254740993')).toBe('81129638414606699710187514626049');
  expect(BigNumberUtil.multipliedBy(-1.005, 1, 2)).toBe('-1.01');
  // Plain path for 5 / 3: trunc(5 * 100 / 3) = 166, then 166 / 100 = 1.66.
  expect([BigNumberUtil.dividedBy(5, 3), BigNumberUtil.dividedBy(-5, 3, 0), BigNumberUtil.dividedBy(5, 2)]).toEqual([
    '1.66',
    '-1',
    '2.5',
  ]);
  // Nearly whole: never taken for the next larger one
  expect([
    BigNumberUtil.dividedBy(999_999_999_999, 1_000_000_000),
    BigNumberUtil.dividedBy('1234567', 1000, 3),
    BigNumberUtil.dividedBy('99999999999999999999', '100000000000000000000'),
    BigNumberUtil.dividedBy(0, 7),
  ]).toEqual(['999.99', '1234.567', '0.99', '0']);
});

// A missing amount is measured as the text "undefined", nine characters, so it takes the library's
// path. NaN makes all three comparisons false.
it.each([
  ['9007199254740993', '9007199254740992', 1],
  [9007199254740993n, '9007199254740992', 1],
  [0n, undefined, 0],
  ['10000000', '9999999', 1],
  ['100000000.0', 100_000_000, 0],
  ['', undefined, 0],
  [-1, '123456789', -1],
  ['no', 1, NaN],
  ['no number', 1, NaN],
])('compares %s with %s', (a, b, order) => {
  expect(BigNumberUtil.isGreaterThan(a, b)).toBe(order > 0);
  expect(BigNumberUtil.isGreaterThanOrEqualTo(a, b)).toBe(order >= 0);
  expect(BigNumberUtil.isEqualTo(a, b)).toBe(order === 0);
});

describe('the short form', () => {
  // 999999999 is one short of B, so it stays in K, and 999999.999 is cut, not rounded.
  it.each([
    [undefined, '0'],
    [999, '999'],
    [1000, '1K'],
    ['1999', '1.99K'],
    [2500n, '2.5K'],
    ['999999999', '999999.99K'],
    ['9007199254740993000', '9007199254.74B'],
  ])('of %s is %s', (amount, text) => expect(BigNumberUtil.shotNumber(amount)).toBe(text));
});
