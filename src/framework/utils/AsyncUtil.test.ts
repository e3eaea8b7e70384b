/*
 * Checks what the helpers answer, which failures they pass on and how long they pause. Log lines
 * and reported errors are caught in arrays, and time passes only as `advance` moves it on in
 * frames of 10 ms. Tests that await a helper directly therefore use no pause, or succeed before
 * one is due.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { advance } from '../../../tests/kit';
import { clock, faults } from '../../engine';
import { logSink } from '../base/log';
import type { StepResult } from '../base/result';
import { AsyncUtil } from './AsyncUtil';

let log: string[];
let reports: unknown[];

beforeEach(() => {
  log = [];
  reports = [];
  vi.spyOn(logSink, 'write').mockImplementation((_, ...parts) => void log.push(parts.join(' ')));
  vi.spyOn(faults, 'handle').mockImplementation((error) => void reports.push(error));
});

afterEach(() => void vi.restoreAllMocks());

/** The result of a wait, and after how many frames of 10 ms it came. */
async function outcome(wait: Promise<unknown>): Promise<[result: unknown, frames: number] | undefined> {
  let end: [unknown] | undefined;
  // Wrapped in an array, since a wait may well end with undefined, which must differ from no end
  // yet.
  void wait.then((result) => (end = [result]));
  for (let frame = 0; frame < 20; frame++) {
    // Lets promise callbacks that are due run first, so that a result counts for the frame in
    // which it came.
    await new Promise(setImmediate);
    if (end) return [end[0], frame];
    await advance(10);
  }
}

const broken = (): never => {
  throw new Error('broken');
};

// A pause of 20 ms takes two frames. Three tries that fail have two pauses between them, so the
// first case ends after 4 frames; with no limit, three failures before a success take 6.
it.each<{ answers: unknown[]; tries: number; outcome: [unknown, number]; failures: unknown[] }>([
  { answers: [false, 'b', 'c', 'd'], tries: 3, outcome: ['c', 4], failures: [1, false, 2, 'b', 3, 'c'] },
  { answers: ['a', false], tries: 2, outcome: ['fail runUntil', 2], failures: [1, 'a', 2, false] },
  { answers: ['a', 'b', 'c', true], tries: 0, outcome: [undefined, 6], failures: [1, 'a', 2, 'b', 3, 'c'] },
  { answers: [undefined], tries: 1, outcome: [undefined, 0], failures: [] },
])('tries $tries times what answers $answers', async ({ answers, tries, outcome: expected, failures }) => {
  const heard: unknown[] = [];
  const attempt = async (number: number) => answers[number - 1] as StepResult;
  const wait = AsyncUtil.runUntil(attempt, tries, 20, (...failure) => heard.push(...failure));
  expect([await outcome(wait), heard]).toEqual([expected, failures]);
});

it('fails with the error of an attempt that throws, told once', async () => {
  expect(await AsyncUtil.runUntil(broken, 3, 0)).toBe('Error: broken');
  expect(reports).toHaveLength(1);
});

it('takes any other answer for success, with a warning', async () => {
  const owner = { answer: (...numbers: number[]) => numbers.length };
  const attempt = function (this: typeof owner): StepResult {
    // Gives 0, which is falsy but neither false nor missing, so it passes as success with a
    // warning.
    return this.answer() as unknown as StepResult;
  };
  expect(await AsyncUtil.runUntil(attempt, 3, 1, undefined, owner)).toBeUndefined();
  expect(log).toEqual(['AsyncUtil runUntil errMsg other type']);
});

const answers = [undefined, 'no wood', false, 7, 'no stone'];

// The missing first entry counts as done, and the failure that stops the run is not counted.
// Without stopping, the general text for `false` comes first, although 'no wood' failed earlier.
it.each([
  { stop: true, result: 'no wood', progress: [1] },
  { stop: false, result: 'fail runTlPromise no wood no stone', progress: [1, 2, 3, 4, 5] },
])('awaits what runs already, and stops at a failure: $stop', async ({ stop, result, progress }) => {
  const done: number[] = [];
  const running = answers.map((answer) => (answer === undefined ? undefined : Promise.resolve(answer)));
  expect(await AsyncUtil.runTlPromise(running, stop, (count) => done.push(count))).toBe(result);
  expect(done).toEqual(progress);
});

it('runs steps one after another, with pauses between those that exist', async () => {
  const started: [name: string, frame: number][] = [];
  const start = clock.frame;
  const step = (name: string, answer?: StepResult) => async () => {
    started.push([name, clock.frame - start]);
    return answer;
  };
  // The missing entries add no pause: a starts at frame 0, b at 1, the broken step at 2 and c at
  // 3.
  const steps = [null, step('a'), null, step('b', false), broken, step('c')];
  expect(await outcome(AsyncUtil.runTlPromiseFunc(steps, false, undefined, 10))).toEqual([
    'fail runTlPromiseFunc Error: broken',
    3,
  ]);
  expect(started).toEqual([
    ['a', 0],
    ['b', 1],
    ['c', 3],
  ]);
  expect(await AsyncUtil.runTlPromiseFunc(steps)).toBe('fail runTlPromiseFunc');
  // Three starts from the first run, then a and b; the false of b stops the second run before c.
  expect(started).toHaveLength(5);
});
