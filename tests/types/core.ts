// Nothing here runs: the type check fails when one of these slips passes.
import type { Clock } from '../../src/engine';
import type { System } from '../../src/framework/ecs/System';
import type { Sub } from '../../src/framework/ecs/Sub';
import type { EventProxy } from '../../src/framework/event/EventProxy';
import type { FSM } from '../../src/framework/fsm/FSM';
import type { FSMState } from '../../src/framework/fsm/FSMState';
import type { PoolCache } from '../../src/framework/pool/PoolCache';
import type { PoolMgr } from '../../src/framework/pool/PoolMgr';
import type { TaskQueue } from '../../src/framework/task/TaskQueue';
import type { AsyncUtil } from '../../src/framework/utils/AsyncUtil';
import type { UIObject } from '../../src/uikit';

declare class March extends FSMState {
  onEnter(target: string): void;
}

declare class Flags extends PoolCache<{ colour: string }, [colour: string]> {
  constructor(options: { name: string });
  protected onCreate(): { colour: string };
}

declare class Guard extends Sub<Guards> {
  salute(): void;
}

declare class Guards extends System {
  getSubConstructor(): typeof Guard;
}

export async function slips(
  events: EventProxy<{ attack: [target: string] }>,
  machine: FSM<{ march: March; idle: FSMState }>,
  pools: PoolMgr,
  queue: TaskQueue,
  { runUntil }: typeof AsyncUtil,
  guards: Guards,
  view: UIObject,
  clock: Clock,
): Promise<void> {
  events.addFunctionListener('attack', (target) => target.length);
  // @ts-expect-error an event
  events.dispatchEvent('atack', 'the tower');
  // @ts-expect-error its argument
  events.dispatchEvent('attack', 7);
  // @ts-expect-error what a listener is given
  events.addListener('attack', queue, (target: number) => target);

  machine.trans('march', 'the tower');
  machine.trans('idle');
  // @ts-expect-error a state
  machine.trans('marsh');
  // @ts-expect-error what a state is entered with
  machine.trans('march');

  pools.getPoolCache(Flags, { name: 'red' }).getFromPool('red').colour = 'blue';
  // @ts-expect-error the options of a pool
  pools.getPoolCache(Flags);
  // @ts-expect-error what a pool is asked with
  pools.getPoolCache(Flags, { name: 'red' }).getFromPool();

  const text: string | undefined = await queue.queue(queue, async (number: number) => `${number}`, 7);
  // @ts-expect-error what a task is given
  await queue.queue(queue, async (number: number) => number, text);

  await runUntil(async (attempt) => attempt > 2 || 'not yet', 3);
  // @ts-expect-error a step that answers neither success nor failure
  await runUntil(async () => 7, 3);

  guards.getSub(7)?.salute();
  guards.getSubMap().work((guard) => guard.salute());
  // @ts-expect-error what a system makes for its entities
  guards.getSub(7)?.attack();

  view.loop(1000, events, events.removeCallerListener, [view]);
  // @ts-expect-error what a timer calls with
  view.loop(1000, events, events.removeCallerListener);
  clock.once(1000, events, events.removeCallerListener, [view]);
  // @ts-expect-error the same without a view
  clock.once(1000, events, events.removeCallerListener);
  // @ts-expect-error the object that a method belongs to
  clock.loop(1000, view, function (this: March) {});
  // @ts-expect-error what a deferred call is given
  clock.defer(events, events.removeCallerListener, 7);
}
