import { now } from '../protocol';
import { rowsOf } from '../tables';
import { dayOf } from './calendar';
import type { Store } from './Store';

const [{ value: resetHour }] = rowsOf<{ value: number }>('gameResetConfig') as [{ value: number }];

/** What is remembered of a role as long as the server runs. */
export function lasting<T extends object>(begin: () => T): (store: Store) => T {
  const all = new WeakMap<Store, T>();
  return (store) => {
    let own = all.get(store);
    if (!own) all.set(store, (own = begin()));
    return own;
  };
}

/** What begins anew with each day of the server, by role. */
export function daily<T>(begin: () => T): (store: Store) => T {
  const days = new WeakMap<Store, { readonly day: number; readonly value: T }>();
  return (store) => {
    const day = dayOf(now(), resetHour);
    let today = days.get(store);
    if (today?.day !== day) days.set(store, (today = { day, value: begin() }));
    return today.value;
  };
}
