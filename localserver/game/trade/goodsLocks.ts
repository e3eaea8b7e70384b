import { now } from '../../protocol';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';

/** What can be had a few times only, and so mustn't be paid for twice at once. */
const LIMITED = ['rechargeBargain', 'rechargeLevel', 'rechargeHeroSkill', 'rechargeSoldierCompoment', 'rechargeHeroGift'];

/** Seconds after which an order counts as given up. Stores may take minutes to ask for a card. */
const PATIENCE = 10 * 60;

interface Lock {
  readonly order: string;
  /** 0 once the order has ended. */
  readonly until: number;
}

const locksOf = (store: Store): Record<string, Lock | undefined> => store.note('goodsLocks', () => ({}));

/**
 * Keeps goods of a kind for an order that is about to be paid, or lets go of them when the order is known already. Orders may
 * end more than once, since players repeat what wasn't answered.
 */
export function lockOrRelease(store: Store, kind: string, order: string, isPaid: boolean): void {
  if (!LIMITED.includes(kind) || !order) throw new Refusal(keyed('no_such'));
  const locks = locksOf(store);
  const lock = locks[kind];
  if (lock?.order === order) locks[kind] = { order, until: 0 };
  else if (!isPaid) return;
  else if (lock && lock.until > now()) throw new Refusal(keyed('busy'));
  else locks[kind] = { order, until: now() + PATIENCE };
}
