/*
 * Exercises the static helpers of Func, mostly through tables that pair an input with its expected
 * answer. Math.random is the one thing replaced, and the test that replaces it restores it before
 * it asserts. The other tests only pass values in and compare what comes back, so they share no
 * state.
 */
import { describe, expect, it, vi } from 'vitest';
import { Func } from './Func';

it('draws from the minimum to the maximum, both included', () => {
  const draw = vi.spyOn(Math, 'random');
  // Three values are possible, so each chance is multiplied by 3 and floored: 0.33 gives 0.99 and
  // stays at -1, 0.34 gives 1.02 and moves on to 0.
  const drawn = [0, 0.33, 0.34, 0.999].map((chance) => {
    draw.mockReturnValueOnce(chance);
    return Func.random(-1, 1);
  });
  draw.mockRestore();
  expect(drawn).toEqual([-1, -1, 0, 1]);
});

it.each([
  [12.5, 12.5],
  [' -3 ', -3],
  ['1e3', 1000],
  ['', undefined],
  ['12 men', undefined],
  [NaN, undefined],
  [null, undefined],
  [true, undefined],
])('reads the number in %o', (value, number) => {
  expect([Func.toNum(value), Func.toNum(value, 7)]).toEqual([number, number ?? 7]);
});

describe('key of a row', () => {
  it('is the same for the row, its key record and the bare value', () => {
    const keys = [{ id: 5, name: 'Anna' }, { id: '5' }, 5, '5'].map((key) => Func.hashKey(key, ['id']));
    expect(keys).toEqual(['5', '5', '5', '5']);
    expect(Func.hashKey({ name: 'Anna' }, [])).toBe(Func.hashKey(undefined, []));
  });

  it('keeps different values apart', () => {
    const key = (id: unknown, level: unknown) => Func.hashKey({ level, id, name: 'Anna' }, ['id', 'level']);
    // Joined without a sign between them, both keys would read 123.
    expect(key(1, 23)).not.toBe(key(12, 3));
    expect([true, null, '07'].map((id) => Func.hashKey({ id }, ['id']))).toEqual(['true', 'null', '07']);
    expect(key('1', 23)).toBe(key(1, '23'));
  });
});

it.each([
  ['cross', [0, 0, 4, 4, 0, 4, 4, 0], true],
  ['would cross further on', [0, 0, 1, 1, 0, 4, 4, 0], false],
  ['touch', [0, 0, 4, 0, 2, 0, 2, 5], true],
  ['lie on one line, apart', [0, 0, 1, 0, 2, 0, 3, 0], false],
  ['lie on one line, one upon the other', [0, 0, 2, 0, 1, 0, 3, 0], true],
  ['are parallel', [0, 0, 4, 4, 1, 0, 5, 4], false],
] as [string, number[], boolean][])('knows whether segments intersect that %s', (_, at, answer) => {
  const [a1, a2, b1, b2] = [0, 2, 4, 6].map((index) => ({ x: at[index]!, y: at[index + 1]! }));
  // In the second row the boxes overlap and the second segment's ends lie on both sides of the
  // first, but (0,0) and (1,1) lie on the same side of the second, so the answer is false.
  expect(Func.segmentsIntersect(a1!, a2!, b1!, b2!)).toBe(answer);
});

it('turns the horizontal axis onto a vector, clockwise', () => {
  expect([Func.getVectorAngel(3, 0), Func.getVectorAngel(0, 2), Func.getVectorAngel(-1, -1)]).toEqual([0, 90, -135]);
});

it.each([
  ['hi 😀!', 'hi \u3000!'],
  ['👨‍👩‍👧‍👦👍🏽🙋‍♂️', '\u3000\u3000\u3000'],
  ['🇨🇳🇺🇸🏴󠁧󠁢󠁥󠁮󠁧󠁿', '\u3000\u3000\u3000'],
  ['1️⃣ ❤️', '\u3000 \u3000'],
  ['★小明♥ #3# ©𠮷', '★小明♥ #3# ©𠮷'],
])('leaves a blank for each emoji of %s', (text, plain) => {
  expect(Func.replaceEmojiCharacter(text)).toBe(plain);
});

it.each([
  { born: [2008, 5, 20], now: [2026, 5, 19], adult: false },
  { born: [2008, 5, 20], now: [2026, 5, 20], adult: true },
  { born: [2008, 1, 29], now: [2026, 1, 28], adult: false },
])('knows whether one born $born is 18 on $now', ({ born, now, adult }) => {
  // Months count from zero, so the last row is born on 29 February; 2026 has none, and the
  // birthday rolls over to 1 March.
  const time = ([year, month, day]: number[]) => new Date(year!, month!, day).getTime();
  expect(Func.isTimeOK(time(born), 18, time(now))).toBe(adult);
});

it.each([
  ['11010519491231002X', true],
  ['11010519491231002x', true],
  ['110105194912310021', false],
  ['11010519491331002X', false],
  ['110105491231002', false],
  ['', false],
])('checks the identity number "%s"', (text, valid) => {
  // For the first number the weighted sum is 167, which leaves 2 when divided by 11, and the sign
  // at index 2 of the check signs is X. Month 13 rolls over to January, so the date comparison
  // rejects it.
  expect(Func.checkIdentityId(text)).toBe(valid);
});
