import { expect, it } from 'vitest';
import { findNewer } from './newer';

const find = (...codes: string[]): string[] => findNewer(new Map(codes.map((code, i) => [`${i}.js`, code])));

it.each([
  ['a.b ??= 1', '??= (chrome 85, firefox 79)'],
  ['class A { #b = 1 }', '#name (chrome 84, safari 15, firefox 90)'],
  ['class A { static { b() } }', 'static { (chrome 94, safari 16.4, firefox 93)'],
  ['/(?<=a)b/.test(c)', '(?<= (safari 16.4)'],
  ['new RegExp("(?<!a)b")', '(?<= (safari 16.4)'],
  ['/[a--b]/v.test(c)', '/v (chrome 112, safari 17, firefox 116)'],
  ['list.toSpliced(1, 1)', 'toSpliced (chrome 110, safari 16, firefox 115)'],
  ['Promise.any(works)', 'any (chrome 85, firefox 79)'],
  ['AbortSignal.timeout(5)', 'timeout (chrome 124, safari 16, firefox 100)'],
  ['const copy = structuredClone(a)', 'structuredClone (chrome 98, safari 15.4, firefox 94)'],
  ['a instanceof ImageBitmap', 'ImageBitmap (safari 15)'],
  ['(n, f) => class { a = [n, (0, f.g)()] }', 'a = [variable, (…)] (safari 16)'],
])('finds what is newer in %s', (code, fault) => {
  expect(find(code)).toEqual([`0.js: ${fault}`]);
});

it.each([
  ['what all know', 'class A { static b = c?.d ?? 1n; e = /\\p{L}/u } list.flatMap(f).includes(g); new Map([[a, (b, c)]])'],
  ['what is brought for them', 'list.at(-1); list.toSorted(); Object.hasOwn(a, b); new WeakRef(a)'],
  [
    'what is asked for first',
    'if (typeof structuredClone === "function") structuredClone(a); a.locks && a.locks.request(b); a.requestIdleCallback?.(b)',
  ],
  ['what has such a name', 'class A { with() {} } a.with(1); (ms) => ms.length; const union = b => b; union(c)'],
  [
    'fields without a variable before parentheses',
    '(t) => class { a = { x: 0, y: (0, t.f)(5) }; b = [this.a, Math.max("c", (0, t.f)(1))] }',
  ],
  ['what an object has by such a name', 'const a = { any: (b) => b, difference }; a.any(1); a.difference(2)'],
])('leaves %s', (_, code) => {
  expect(find(code)).toEqual([]);
});

it('knows what another script brings', () => {
  expect(find('a.union(b)', 'class A { union() {} }')).toEqual([]);
});
