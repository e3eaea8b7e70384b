/*
 * Checks how long the waits last by stepping the engine's clock through 10 ms frames and counting
 * them until the promise ends. Waits that may outlast their test take a common owner, so that
 * clearing its timers removes them.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { advance } from '../../../tests/kit';
import { clock } from '../../engine';
import { Task } from './Task';

const task = Task.instance;
const owner = {};

afterEach(() => {
  clock.clearAll(owner);
  vi.restoreAllMocks();
});

/** Frames of 10 ms until a wait ends; none when it doesn't within ten. */
async function framesOf(wait: Promise<void>): Promise<number | undefined> {
  let ended = false;
  void wait.then(() => (ended = true));
  for (let frame = 0; frame <= 10; frame++) {
    if (ended) return frame;
    await advance(10);
  }
}

// 25 ms end within the third frame, at 30 ms. One frame's delay takes two, since `delayFrame` adds
// one.
it.each([
  { wait: '25 ms', start: () => task.delay(25), frames: 3 },
  { wait: 'one frame', start: () => task.delayFrame(1), frames: 2 },
  { wait: 'what holds already', start: () => task.waitUntil(() => true), frames: 1 },
  { wait: 'a test every 4 frames', start: () => task.waitUntil(() => true, owner, 4), frames: 4 },
  { wait: 'what never holds', start: () => task.waitUntil(() => false, owner), frames: undefined },
])('waits for $wait', async ({ start, frames }) => {
  const timers = clock.timerCount;
  expect(await framesOf(start())).toBe(frames);
  // Only the wait that never holds still has a timer here; the others lost theirs as they ended.
  clock.clearAll(owner);
  expect(clock.timerCount).toBe(timers);
});

it('never ends once the timers of its caller are cleared', async () => {
  const waits = Promise.race([task.delay(20, owner), task.delayFrame(2, owner), task.waitUntil(() => true, owner, 2)]);
  clock.clearAll(owner);
  expect(await framesOf(waits)).toBeUndefined();
});

it('gives up at its limit of the wall clock', async () => {
  const now = vi.spyOn(Date, 'now').mockReturnValue(5000);
  const wait = task.waitUntil(() => false, owner, 1, 300);
  now.mockReturnValue(5300);
  // At exactly 300 ms the limit isn't passed yet, so the 50 ms delay wins on frame 5; 301 ms end
  // the wait.
  expect(await framesOf(Promise.race([wait, task.delay(50)]))).toBe(5);
  now.mockReturnValue(5301);
  expect(await framesOf(wait)).toBe(1);
});

it('ends with the error of a condition that throws', async () => {
  const wait = task.waitUntil(() => {
    throw new Error('no such view');
  }, owner);
  // Attached before the frame runs, so that the rejection never stands unhandled.
  const ended = expect(wait).rejects.toThrow('no such view');
  await advance(10);
  await ended;
});
