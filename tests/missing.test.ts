/*
 * Compares our versions of newer built-in methods with the native ones, so the runtime must have
 * those. Each row names a method, the value it is called on and several lists of arguments; both
 * versions must answer alike for each list.
 */
import { expect, it } from 'vitest';
import { missing } from '../boot/missing';

/** Ours, whatever the machine has. */
const call = (holder: object, name: string, self: unknown, ...args: unknown[]): unknown =>
  (missing.get(holder) as Record<string, (...all: unknown[]) => unknown>)[name]!.call(self, ...args);

/**
 * 10 stands twice, so a search from the end differs from one from the start: index 3, not 1.
 */
const LIST = [3, 10, 2, 10];
const isTen = (item: unknown): boolean => item === 10;
const isNone = (): boolean => false;

it.each([
  ['at', LIST, [[0], [-1], [4], [-5], ['1'], [undefined], [-1.5]]],
  ['findLast', LIST, [[isTen], [isNone]]],
  ['findLastIndex', LIST, [[isTen], [isNone], [(_: unknown, index: number) => index === 0]]],
  ['toReversed', LIST, [[]]],
  ['toSorted', LIST, [[], [(a: number, b: number) => b - a]]],
  ['at', 'bear', [[0], [-1], [4]]],
  [
    'replaceAll',
    'a.b.c $',
    [
      ['.', '-'],
      ['.', '$&$&'],
      ['$', () => '$&'],
      [/[a-c]/g, 'x'],
      ['', '_'],
      ['z', 'y'],
    ],
  ],
] as const)('%s of %j does the same as that of newer browsers', (name, self, calls) => {
  // `Array.prototype` for the list and `String.prototype` for the texts, despite the cast.
  const { prototype } = self.constructor as ArrayConstructor;
  const native = (prototype as unknown as Record<string, (...all: unknown[]) => unknown>)[name]!;
  for (const args of calls) expect(call(prototype, name, self, ...args)).toEqual(native.call(self, ...args));
  // Fails if a method has sorted or reversed the list in place.
  expect(LIST).toEqual([3, 10, 2, 10]);
});

it('tells what an object has of its own', () => {
  // `near` counts as its own though its value is undefined, while `far` is inherited.
  const own = Object.assign(Object.create({ far: 1 }) as object, { near: undefined });
  expect(['near', 'far', 'toString'].map((name) => call(Object, 'hasOwn', own, own, name))).toEqual([true, false, false]);
});
