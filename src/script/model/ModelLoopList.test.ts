/*
 * Drives one ModelLoopList by advancing the engine's clock by hand and keeps one string per
 * second, to which each job that runs adds its name. The list is shared, so its loop is cleared
 * after each test.
 */
import { afterEach, expect, it } from 'vitest';
import { listen, stopListening } from '../../../tests/kit/reports';
import { clock } from '../../engine';
import { ModelLoopList } from './ModelLoopList';

const list = new ModelLoopList();
afterEach(() => list.clearLoop());

/** What runs in each of nine seconds: a job every second, one every three and one every one and a half. */
function run(first: (second: number) => unknown): string[] {
  const calls: string[] = [];
  let second = 0;
  const job = (name: string, time: number, answer?: typeof first) => ({
    time,
    caller: { name },
    classFunction(this: { name: string }) {
      calls[second - 1] += this.name;
      return answer?.(second);
    },
  });
  // Time is counted in ticks of 1000: `c` passes 1000 and 2000 and first meets a multiple of 1500
  // at 3000, so it runs every third second.
  list.startLoop(calls, 1000, [job('a', 1000, first), job('b', 3000), job('c', 1500)]);
  while (second++ < 9) {
    calls.push('');
    clock.advance(1000);
  }
  return calls;
}

it('runs each job at its own period, in the order of the list', () => {
  expect(run(() => undefined)).toEqual(['a', 'a', 'abc', 'a', 'a', 'abc', 'a', 'a', 'abc']);
});

it('lets those after a job that answers true wait for their next turn', () => {
  // In second 3 the counts of `b` and `c` are already back at 0 when `a` ends the round, so their
  // next turn is second 6.
  expect(run((second) => second === 3)).toEqual(['a', 'a', 'a', 'a', 'a', 'abc', 'a', 'a', 'abc']);
});

it('goes on after a job that fails', () => {
  listen();
  const calls = run(() => {
    throw new Error('no barracks');
  });
  expect([stopListening().length, calls[2]]).toEqual([9, 'abc']);
});
