import { expect } from 'vitest';
import type { Uses } from './Sources';

/** By reasons. A message, enum or table stands for all that it has. */
export type Exceptions = Readonly<Record<string, readonly string[]>>;

/** Expects just these gaps, which may stay. */
export function expectGaps(found: Uses, exceptions: Exceptions = {}): void {
  const known = Object.values(exceptions).flat();
  const covers = (name: string, gap: string): boolean => gap === name || gap.startsWith(`${name}.`);
  const gaps = [...found].filter(([gap]) => !known.some((name) => covers(name, gap)));
  const closed = known.filter((name) => ![...found.keys()].some((gap) => covers(name, gap)));
  expect({ gaps: gaps.map(([gap, places]) => `${gap}: ${places.join(', ')}`), closed }).toEqual({ gaps: [], closed: [] });
}
