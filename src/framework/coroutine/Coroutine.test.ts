/*
 * Drives coroutines by hand, calling `update` as an owner would, and checks the order of what they
 * note in `events`. The tests cover plain yields, waiting on conditions, frames and nested
 * coroutines, and the three ways to end: running out, being destroyed and throwing.
 */
import { beforeEach, expect, it } from 'vitest';
import { advance } from '../../../tests/kit';
import { Coroutine } from './Coroutine';
import { YieldFrame } from './YieldFrame';
import { YieldUntil } from './YieldUntil';

let events: string[];

beforeEach(() => (events = []));

const note = (event: string): number => events.push(event);

it('goes on by one yield for each update, and hands plain values back', () => {
  const owner = { running: true };
  const coroutine = Coroutine.getOrCreate(
    (function* () {
      for (const step of ['a', 'b', 'c']) note(`${step} = ${String(yield step)}`);
    })(),
    owner,
    function () {
      this.running = false;
      note('destroyed');
    },
  ).start();
  // `start` has already run to the first yield; 'a' is handed back only with the first update.
  expect([events, coroutine.current()]).toEqual([[], 'a']);
  coroutine.update();
  coroutine.update();
  expect([events, owner.running]).toEqual([['a = a', 'b = b'], true]);
  // The first of these notes 'c' and ends the routine, which destroys the coroutine in the same
  // update. The other two do nothing, so the callback runs once.
  for (let late = 0; late < 3; late++) coroutine.update();
  expect(events).toEqual(['a = a', 'b = b', 'c = c', 'destroyed']);
  expect([owner.running, coroutine.destroyed]).toEqual([false, true]);
});

it('waits for conditions, frames and other coroutines', async () => {
  const gate = { level: 1 };
  function* inner(): Generator {
    yield YieldUntil.getOrCreate(gate, isOpen, 3);
    note('gate is open');
    yield YieldFrame.getOrCreate(2);
    note('two frames later');
  }
  function* outer(): Generator {
    yield Coroutine.getOrCreate(inner(), null, () => note('inner is destroyed')).start();
    note('outer goes on');
  }
  function isOpen(this: typeof gate, level: number): boolean {
    return this.level >= level;
  }
  const coroutine = Coroutine.getOrCreate(outer(), null).start();
  const update = async (): Promise<string[]> => {
    await advance(10);
    coroutine.update();
    // Hands over only what was noted since the last call, and empties the list.
    return events.splice(0);
  };
  expect(await update()).toEqual([]);
  gate.level = 3;
  // The inner routine ends in the third update, but the outer one finds that out in the fourth. It
  // destroys the inner coroutine first and then takes its own step.
  expect([await update(), await update(), await update(), await update()]).toEqual([
    ['gate is open'],
    [],
    ['two frames later'],
    ['inner is destroyed', 'outer goes on'],
  ]);
});

it('takes the whole chain along when it is destroyed, also from within', () => {
  const waiting = YieldUntil.getOrCreate(null, () => false);
  const nested = (name: string, wait: unknown): Coroutine =>
    Coroutine.getOrCreate(
      (function* () {
        yield wait;
      })(),
      null,
      () => note(name),
    ).start();
  const outer = nested('outer', nested('inner', waiting));
  outer.destroy();
  outer.destroy();
  // Each coroutine destroys what it waits on before its own callback, so the inner one comes
  // first. The second `destroy` adds nothing.
  expect([events.splice(0), waiting.destroyed]).toEqual([['inner', 'outer'], true]);

  function* leaving(): Generator {
    // Stops `start` here, so that `own` is assigned before the next step uses it.
    yield 'start';
    own.destroy();
    yield nested('inner', null);
  }
  const own = Coroutine.getOrCreate(leaving(), null, () => note('outer')).start();
  own.update();
  // The other way round than above: `own` is destroyed before it has yielded the inner one, which
  // is dropped as soon as the step returns.
  expect(events).toEqual(['outer', 'inner']);
});

it('ends with a routine that throws', () => {
  const coroutine = Coroutine.getOrCreate(
    (function* () {
      yield 'start';
      throw new Error('broken');
    })(),
    null,
    () => note('destroyed'),
  ).start();
  // The error reaches the caller, and the coroutine is destroyed all the same. The next update
  // therefore neither throws nor runs the callback again.
  expect(() => coroutine.update()).toThrow('broken');
  coroutine.update();
  expect(events).toEqual(['destroyed']);
});
