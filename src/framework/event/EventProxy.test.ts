/*
 * Checks how listeners are kept and called, through three soldiers who listen for attack anew in
 * each test. What they do lands in calls and what is logged lands in log, so a test can tell a
 * silent refusal from a reported one. The attack helper sends one event and boils calls down to
 * short names.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { faults } from '../../engine';
import { logSink } from '../base/log';
import { BaseImpl } from '../base/BaseImpl';
import { EventProxy } from './EventProxy';
import { listening } from './listening';

interface TestEvents {
  attack: [target: string];
  retreat: [];
}

class Soldier {
  destroyed = false;

  constructor(readonly name: string) {}

  attack(target: string): void {
    calls.push(`${this.name} attacks ${target}`);
  }

  boast(): void {
    calls.push(`${this.name} boasts`);
  }
}

let events: EventProxy<TestEvents>;
let calls: string[];
let log: string[];
const [anna, ben, carl] = ['Anna', 'Ben', 'Carl'].map((name) => new Soldier(name)) as [Soldier, Soldier, Soldier];

beforeEach(() => {
  events = new EventProxy();
  calls = [];
  log = [];
  vi.spyOn(logSink, 'write').mockImplementation((_, ...parts) => void log.push(parts.join(' ')));
  for (const soldier of [anna, ben, carl]) {
    // The soldiers are shared by all tests, so a flag set in one must be cleared before they
    // listen again.
    soldier.destroyed = false;
    events.addListener('attack', soldier, soldier.attack);
  }
});

afterEach(() => void vi.restoreAllMocks());

function attack(): string {
  events.dispatchEvent('attack', 'the tower');
  // Emptying calls while reading them keeps one attack out of the result of the next.
  return calls
    .splice(0)
    .map((call) => call.replace(' attacks the tower', ''))
    .join(', ');
}

it('calls one function for each caller, in the order of their coming', () => {
  // A second function for the same caller and event replaces the first and keeps its position.
  // Removing boast for Ben then does nothing, as he listens with attack.
  events.addListener('attack', anna, anna.boast);
  events.removeListener('attack', ben, ben.boast);
  expect(attack()).toBe('Anna boasts, Ben, Carl');
  events.removeCallerListener(anna);
  events.removeListener('attack', ben, ben.attack);
  events.addListener('attack', anna, anna.attack);
  events.addFunctionListener('attack', () => calls.push('whoever'));
  expect(attack()).toBe('Carl, Anna, whoever');
  events.destroy();
  events.addListener('attack', ben, ben.attack);
  expect(attack()).toBe('');
});

it('drops a destroyed caller with the first event that it would have heard', () => {
  events.addListener('retreat', ben, ben.boast);
  // The attack drops him from retreat too: with the flag cleared again he still hears nothing.
  ben.destroyed = true;
  expect(attack()).toBe('Anna, Carl');
  ben.destroyed = false;
  events.dispatchEvent('retreat');
  expect(calls).toEqual([]);
});

it('goes on after a listener that throws, with the others and with the next event', () => {
  const report = vi.spyOn(faults, 'handle').mockReturnValue();
  const error = new Error('broken');
  // Replaces Anna's attack, so only the other two appear in the result.
  events.addListener('attack', anna, () => {
    throw error;
  });
  expect([attack(), attack()]).toEqual(['Ben, Carl', 'Ben, Carl']);
  expect(report.mock.calls).toEqual([[error], [error]]);
});

it('reports listeners that change while an event is under way, and drops the event of a listener', () => {
  events.addListener('retreat', carl, carl.boast);
  // Tries to remove, add and dispatch from inside an event. Each attempt is logged, Carl never
  // boasts because the retreat is dropped, and the next attack still calls this listener exactly
  // once.
  events.addFunctionListener('attack', function again() {
    calls.push('once');
    events.removeFunctionListener('attack', again);
    events.addFunctionListener('attack', again);
    events.dispatchEvent('retreat');
  });
  expect(attack()).toBe('Anna, Ben, Carl, once');
  expect(log).toEqual([
    'Assertion failed: EventProxy派发过程中 暂时不支持删监听者',
    'Assertion failed: EventProxy派发过程中 暂时不支持增加监听者',
    'EventProxy dispatchEvent: retreat',
    'Assertion failed: EventProxy派发过程中 暂时不支持再次派发',
  ]);
  log.length = 0;
  expect([attack(), log.length]).toEqual(['Anna, Ben, Carl, once', 4]);
});

it('lets go of whoever is destroyed, also while it tells of something, and takes him no more', () => {
  class Scout extends BaseImpl {
    static override readonly __cname: string = 'Scout';
  }
  const [scout, others] = [new Scout(), new EventProxy<TestEvents>()];
  const join = (): void => {
    events.addListener('attack', scout, scout.destroy);
    others.addListener('retreat', scout, scout.destroy);
  };
  join();
  expect(listening()).toContain(scout);
  expect(attack()).toBe('Anna, Ben, Carl');
  // The first attack destroyed the scout, so he is not taken again, and nothing is logged about
  // it.
  join();
  expect([listening().includes(scout), log]).toEqual([false, []]);
});
