/*
 * Checks the order in which a queue starts, ends, cancels and gives up its tasks. `note` writes
 * the end of a wait, and `held` tasks write their start, into one list, so the order of its
 * entries is the order of events. `settled` lets promises run on without a frame, while
 * `nextFrame` moves the clock, on which a stopped queue gives up its running task.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { advance } from '../../../tests/kit';
import { clock, faults } from '../../engine';
import { TaskQueue } from './TaskQueue';

let queue: TaskQueue;
let events: string[];

beforeEach(() => {
  queue = new TaskQueue();
  events = [];
});

afterEach(() => void vi.restoreAllMocks());

const caller = { destroyed: false };
const nextFrame = (): Promise<void> => advance(1);
/**
 * `setImmediate` calls back only after the microtasks have drained, chained ones included.
 */
const settled = (): Promise<void> => new Promise(setImmediate);

/** Notes when a wait ends, and with what. */
async function note(name: string, wait: Promise<unknown>): Promise<void> {
  // A rejection is noted as its message, so it stands in the list like a result.
  events.push(`${name} = ${String(await wait.catch((error: Error) => error.message))}`);
}

/** A task that ends when it is told to. */
function held(name: string): { task: () => Promise<string>; end: () => void } {
  let end!: () => void;
  const ended = new Promise<void>((resolve) => (end = resolve));
  const task = async (): Promise<string> => {
    events.push(`${name} starts`);
    await ended;
    return `${name} is done`;
  };
  return { task, end };
}

it('starts a task when the last one has ended, before the code that awaited it goes on', async () => {
  const first = held('a');
  void note('a', queue.queue(caller, first.task));
  void note(
    'b',
    queue.queue(caller, (text: string) => events.push(text), 'b starts'),
  );
  events.push('both wait');
  await settled();
  expect([events.splice(0), queue.isBusy, queue.getQueueCount()]).toEqual([['both wait', 'a starts'], true, 1]);
  first.end();
  await settled();
  // The queue resolves a and starts b in the same step, while whoever awaits a goes on a microtask
  // later. The 1 is what `push` returns, since the list was emptied before.
  expect(events).toEqual(['b starts', 'a = a is done', 'b = 1']);
  expect(queue.getIsRunning()).toBe(false);
});

it('rejects the wait for a task that throws, and runs the next', async () => {
  const broken = (): never => {
    throw new Error('broken');
  };
  void note('a', queue.queue(null, broken));
  void note(
    'b',
    queue.queue(null, async () => broken()),
  );
  void note(
    'c',
    queue.queue(null, () => 'fine'),
  );
  await settled();
  expect(events).toEqual(['a = broken', 'b = broken', 'c = fine']);
});

it('skips a task whose caller is destroyed before its turn', async () => {
  const gone = { destroyed: false };
  const run = () => 'ran';
  const cancel = () => 'cancelled';
  void note('skipped', queue.queue2(gone, run, null, cancel));
  void note('next', queue.queue(caller, run));
  // The microtask that takes up the tasks hasn't run yet, so the caller is gone before its turn,
  // and the cancel handler isn't asked.
  gone.destroyed = true;
  await settled();
  expect(events).toEqual(['skipped = undefined', 'next = ran']);
});

it('cancels the waiting tasks at once and gives up the running one on the next frame', async () => {
  const timers = clock.timerCount;
  const cancel = (name: string) => `${name} is cancelled`;
  const { task, end } = held('a');
  void note('a', queue.queue2(caller, task, null, cancel, 'a'));
  // The caller of its cancel handler is destroyed already, so the handler is skipped and the wait
  // ends with nothing.
  void note('b', queue.queue2(caller, cancel, { destroyed: true }, cancel, 'b'));
  void note('c', queue.queue2(caller, cancel, caller, cancel, 'c'));
  await settled();
  queue.stop();
  // `stop` has emptied the queue before this one arrives. It waits until a is given up, and is
  // then cancelled, without a handler, because the queue is still stopping.
  void note('too early', queue.queue(caller, cancel, 'd'));
  await settled();
  expect(events.splice(0)).toEqual(['a starts', 'b = undefined', 'c = c is cancelled']);
  expect(queue.isStopping()).toBe(true);
  await nextFrame();
  expect(events.splice(0)).toEqual(['a = a is cancelled', 'too early = undefined']);
  expect([queue.getIsRunning(), queue.isStopping()]).toEqual([false, false]);
  // What was given up may still end, and disturbs nobody
  void note(
    'e',
    queue.queue(caller, () => 'ran'),
  );
  end();
  await settled();
  expect(events).toEqual(['e = ran']);
  expect(clock.timerCount).toBe(timers);
});

it('has stopped as soon as the running task ends on its own', async () => {
  const first = held('a');
  const next = held('b');
  void note('a', queue.queue(caller, first.task));
  await settled();
  queue.stop();
  first.end();
  await settled();
  void note('b', queue.queue(caller, next.task));
  await settled();
  // The end of a cleared the timer that would have given it up; left over, it would cancel b on
  // this frame.
  await nextFrame();
  next.end();
  await settled();
  expect(events).toEqual(['a starts', 'a = a is done', 'b starts', 'b = b is done']);
});

it('runs nothing more once it is destroyed, and tells of what fails after it was given up', async () => {
  const report = vi.spyOn(faults, 'handle').mockReturnValue();
  const error = new Error('failed later');
  let fail!: (error: Error) => void;
  void note(
    'running',
    queue.queue(null, () => new Promise<void>((_, reject) => (fail = reject))),
  );
  await settled();
  queue.destroy();
  await nextFrame();
  const run = () => 'ran';
  const cancel = () => 'cancelled';
  void note('late', queue.queue2(null, run, null, cancel));
  // The wait for this task has ended already, so the error can't reject it and goes to the fault
  // handler instead.
  fail(error);
  await settled();
  expect(events).toEqual(['running = undefined', 'late = cancelled']);
  expect(report.mock.calls).toEqual([[error]]);
});
