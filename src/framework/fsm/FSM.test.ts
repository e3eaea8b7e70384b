/*
 * Checks the order of exit, entry and switch notice in the state machine, and how it ends up
 * without a state. States and machine write into the shared `events`, renewed with the machine
 * before each test, so one array shows the order of calls.
 */
import { beforeEach, expect, it } from 'vitest';
import { FSM } from './FSM';
import { FSMState } from './FSMState';

let events: unknown[];

class Idle extends FSMState {
  static override readonly __cname: string = 'Idle';

  override onEnter(): void {
    events.push('idle');
  }

  override onExit(): void {
    events.push('idle no more');
  }
}

class March extends FSMState {
  static override readonly __cname: string = 'March';

  left = 0;

  override onEnter(target: string, steps: number): void {
    events.push(`march to ${target}`);
    this.left = steps;
  }

  override onExit(): void {
    events.push('halt');
  }

  override onUpdate(): boolean {
    // With 2 steps the first update leaves 1 and goes on; the second leaves 0 and ends the state.
    return --this.left > 0;
  }
}

class Army extends FSM<{ idle: Idle; march: March; rest: FSMState }> {
  static override readonly __cname: string = 'Army';

  override onSwitch(...names: unknown[]): void {
    events.push(names);
  }
}

let army: Army;

beforeEach(() => {
  events = [];
  army = new Army();
  army.addState('idle', new Idle('idle'));
  // Made without a name, so `getName` gives 'March' while the key is 'march'.
  army.addState('march', new March());
});

it('exits, enters and tells of the switch', () => {
  army.trans('idle');
  army.switchTo('idle');
  army.switchTo('march', 'the river', 2);
  expect(events).toEqual(['idle', [undefined, 'idle'], 'idle no more', 'march to the river', ['idle', 'March']]);
  expect([army.getState(), army.getStateName()]).toEqual([army.getFSMState('march'), 'March']);
});

it('is left without a state by one that ends, and by a name without a state', () => {
  army.trans('march', 'the hill', 2);
  events.length = 0;
  army.update();
  expect(events).toEqual([]);
  army.update();
  army.update();
  expect([events.splice(0), army.getState()]).toEqual([['halt'], undefined]);
  army.trans('idle');
  // In the type but never added, so idle exits and nothing enters.
  army.trans('rest');
  expect(events.slice(2)).toEqual(['idle no more', ['idle', undefined]]);
});
