import { now } from '../protocol';
import { rowsOf } from '../tables';
import { dayOf, HOUR, midnight } from './calendar';
import { activityOf } from './running';
import type { Store } from './Store';

export const [{ value: resetHour }] = rowsOf<{ value: number }>('gameResetConfig') as [{ value: number }];

/** Number of the server's day. */
export const today = (): number => dayOf(now(), resetHour);

/** When that has begun, in seconds. */
export const beginOfToday = (): number => midnight(today()) + resetHour * HOUR;

/** What is remembered of a role as long as the server runs. */
export function lasting<T extends object>(begin: () => T): (store: Store) => T {
  const all = new WeakMap<Store, T>();
  return (store) => {
    let own = all.get(store);
    if (!own) all.set(store, (own = begin()));
    return own;
  };
}

/** By activity: what is remembered of its runs. */
const memories = new Map<number, ((store: Store) => unknown)[]>();

/** To be called once a player has an activity no more: all begins anew then, even if it is there again on the same day. */
export function forgetRun(store: Store, id: number): void {
  for (const recall of memories.get(id) ?? []) recall(store);
}

/**
 * What begins anew whenever an activity does, by role. Under a name it is plain data that also outlives the code, as
 * `store.note` has it.
 */
export function duringActivity<T extends object>(id: number, begin: (store: Store) => T, name?: string): (store: Store) => T {
  interface Run {
    readonly startTime: number;
    readonly value: T;
  }
  const runs = new WeakMap<Store, { latest?: Run }>();
  const runOf = (store: Store): { latest?: Run } => {
    const run = name ? store.note<{ latest?: Run }>(name, () => ({})) : (runs.get(store) ?? {});
    runs.set(store, run);
    return run;
  };
  const recall = (store: Store): T => {
    const startTime = activityOf(store, id)?.cmdActivityTime.startTime ?? 0;
    const run = runOf(store);
    if (run.latest?.startTime !== startTime) run.latest = { startTime, value: begin(store) };
    return run.latest.value;
  };
  memories.set(id, [...(memories.get(id) ?? []), recall]);
  return recall;
}

/** All that `daily` remembers, for tests that use up a day. */
export const dailies: ((store: Store) => unknown)[] = [];

/** What begins anew with each day of the server, by role, or at another hour. */
export function daily<T>(begin: () => T, hour = resetHour): (store: Store) => T {
  const days = new WeakMap<Store, { readonly day: number; readonly value: T }>();
  const ofToday = (store: Store): T => {
    const day = dayOf(now(), hour);
    let latest = days.get(store);
    if (latest?.day !== day) days.set(store, (latest = { day, value: begin() }));
    return latest.value;
  };
  dailies.push(ofToday);
  return ofToday;
}
