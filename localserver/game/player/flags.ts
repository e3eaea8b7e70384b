import type { Store } from '../Store';

const changes = new WeakMap<Store, number>();

/** How often a role has chosen its flag. */
export const flagChanges = (store: Store): number => changes.get(store) ?? 0;

export const countFlag = (store: Store): void => void changes.set(store, flagChanges(store) + 1);
