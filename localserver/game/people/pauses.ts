import { now } from '../../protocol';
import { lasting } from '../daily';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';

/** Seconds before a player can do the same again to somebody. */
const PAUSES = { whisper: 5, friendRequest: 60, invitation: 60, moveInvitation: 60 };

type Kind = keyof typeof PAUSES;

/** When each kind has last gone to whom. */
const latest = lasting(() => new Map<string, number>());

/** Whether somebody has had his rest from a player, and notes that it begins anew. */
export function mayReach(store: Store, kind: Kind, id: bigint): boolean {
  const key = `${kind} ${id}`;
  const isRested = now() - (latest(store).get(key) ?? 0) >= PAUSES[kind];
  if (isRested) latest(store).set(key, now());
  return isRested;
}

/** Refuses whoever is too quick for somebody. */
export function checkPause(store: Store, kind: Kind, id: bigint): void {
  if (!mayReach(store, kind, id)) throw new Refusal(keyed('too_often'));
}
