/*
 * Moves a fresh clock by hand, frame by frame, and compares the order of the calls that its timers
 * and deferred calls make. No real time passes, so each expected value follows from the durations
 * given to advance.
 */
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
/**
 * These two do the same but must stay two functions, because the clock tells timers apart by owner
 * and handler.
 */
const note = (what: string) => void calls.push(what);
const other = (what: string) => void calls.push(what);

it('keeps one timer for an owner and handler, and repeats it once in a long frame', () => {
  clock.loop(100, owner, note, ['first']);
  clock.loop(100, owner, note, ['second']);
  // The clock reaches 110, 1110 and 1220 at the calls. After the long frame the next one is due at
  // 1210, so 1160 brings none.
  for (const frame of [50, 60, 1000, 50, 60]) clock.advance(frame);
  expect(calls).toEqual(['second', 'second', 'second']);
});

it('counts frames, scaled milliseconds and real ones', () => {
  clock.scale = 2;
  clock.once(100, owner, note, ['100 ms']);
  clock.frameOnce(4, owner, other, ['4 frames']);
  // Has the clock as its owner, since arming `other` again for the same owner would replace the
  // timer that counts frames.
  clock.unscaledOnce(100, clock, other, ['100 real ms']);
  const when: Record<string, number> = {};
  for (let frame = 1; frame <= 5; frame++) {
    clock.advance(20);
    for (const call of calls.splice(0)) when[call] = frame;
  }
  expect(when).toEqual({ '100 ms': 3, '4 frames': 4, '100 real ms': 5 });
  expect([clock.delta, clock.unscaledDelta]).toEqual([40, 20]);
});

it('clears one timer or all of an owner, also while timers and deferred calls run', () => {
  clock.once(10, null, () => clock.clear(owner, note));
  clock.once(10, owner, note, ['cleared']);
  clock.once(10, owner, other, ['kept']);
  clock.defer(null, () => clock.clearAll(owner));
  clock.defer(owner, note, 'too late');
  // Without `false` this loop would replace the timer that notes 'kept'.
  clock.loop(10, owner, other, ['until cleared'], false);
  clock.advance(16);
  clock.advance(16);
  expect(calls).toEqual(['kept', 'until cleared']);
});

it('runs calls deferred by deferred calls and by layouts in the same frame, each once', () => {
  const layouts = ['from a layout'];
  clock.beforeDrawing(() => {
    const layout = layouts.pop();
    if (layout) clock.defer(owner, note, layout);
  });
  clock.defer(owner, note, 'a');
  clock.defer(owner, note, 'b');
  clock.defer(null, () => clock.defer(null, note, 'later'));
  clock.advance(16);
  expect(calls).toEqual(['b', 'later', 'from a layout']);
});

it('goes on after what throws or defers without end, and tells of it', () => {
  const reports: string[] = [];
  const { handle } = faults;
  faults.handle = (error) => reports.push((error as Error).message);
  clock.once(10, null, () => {
    throw new Error('broken');
  });
  const again = (): void => clock.defer(null, again);
  again();
  clock.once(10, owner, note, ['after']);
  clock.advance(16);
  // The second frame shows that the endless call was dropped, as it brings no further report.
  clock.advance(16);
  faults.handle = handle;
  expect(calls).toEqual(['after']);
  expect(reports).toEqual(['broken', 'Deferred calls went on for 1000 rounds in one frame']);
});

it('lets what is calm wait, and longer while all flies past', () => {
  const ticks: number[] = [];
  clock.add({ calm: true, tick: (delta) => void ticks.push(delta) });
  for (let frame = 0; frame < 6; frame++) clock.advance(25);
  for (let frame = 0; frame < 11; frame++) {
    clock.hurry();
    clock.advance(25);
  }
  clock.advance(25);
  // A tick comes once 46 ms have gathered, or 246 in hurried frames. Ten hurried frames give 250;
  // the eleventh leaves 25, which the last, calm frame brings to 50.
  expect(ticks).toEqual([50, 50, 50, 250, 50]);
});
