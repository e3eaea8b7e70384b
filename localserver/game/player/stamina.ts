import { now } from '../../protocol';
import type { Store } from '../Store';

/** Seconds in which one comes back. */
export const PERIOD = 300;

/** Until when each has had his rest. */
const rested = new WeakMap<Store, number>();

/** Gives back what has come since this was asked last. */
export function rest(store: Store): void {
  const { stamina, staminaLimit } = store.get('CmdPlayer')!;
  const since = rested.get(store) ?? now();
  const gained = Math.floor((now() - since) / PERIOD);
  // Nothing comes beforehand for what is spent later
  rested.set(store, stamina < staminaLimit ? since + gained * PERIOD : now());
  if (gained && stamina < staminaLimit) store.put('CmdPlayer', { stamina: Math.min(staminaLimit, stamina + gained) });
}

/** When the last point came, in seconds. */
export const lastRest = (store: Store): number => rested.get(store) ?? now();
