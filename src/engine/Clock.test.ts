import { beforeEach, expect, it } from 'vitest';
import { Clock } from './Clock';
import { faults } from './faults';

let clock: Clock;
let calls: string[];

beforeEach(() => {
  clock = new Clock();
  calls = [];
});

const owner = {};
const note = (what: string) => void calls.push(what);

it('keeps one timer for an owner and handler, and repeats it once in a long frame', () => {
  clock.loop(100, owner, note, ['first']);
  clock.loop(100, owner, note, ['second']);
  for (const frame of [50, 60, 1000, 50, 60]) clock.advance(frame);
  expect(calls).toEqual(['second', 'second', 'second']);
});

it('runs calls deferred by deferred calls in the same frame, each once', () => {
  clock.defer(owner, note, 'a');
  clock.defer(owner, note, 'b');
  clock.defer(null, () => clock.defer(null, note, 'later'));
  clock.advance(16);
  expect(calls).toEqual(['b', 'later']);
});

it('goes on after a timer that throws, and tells of it', () => {
  const reports: unknown[] = [];
  const handle = faults.handle;
  faults.handle = (error) => reports.push(error);
  clock.once(10, null, () => {
    throw new Error('broken');
  });
  clock.once(10, owner, note, ['after']);
  clock.advance(16);
  faults.handle = handle;
  expect(calls).toEqual(['after']);
  expect(reports).toEqual([new Error('broken')]);
});
