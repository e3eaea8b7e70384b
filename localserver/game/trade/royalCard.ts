import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { Role } from '../../accounts';
import { settingsIn } from '../../tables';
import { today } from '../daily';
import { several } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';

const { activeReward, dailyReward } = settingsIn<{ activeReward: GoodsList; dailyReward: GoodsList }>('rechargePermanentGift');

/** `activeStatus` of the card. */
const NONE = 0;
const NEW = 1;
const WELCOMED = 2;

/** Days whose gifts wait for a player who doesn't come. */
const MOST = 7;

/** The day of the last gift; the card begins with one. */
const last = (store: Store): { day: number } => store.note('royalCard', () => ({ day: today() - 1 }));

/** Brings the gift of a new day, and those that the player has missed. */
export function renewRoyalCard(store: Store): void {
  const { activeStatus = NONE, dailyRewardStatus, days } = store.get('CmdRecharge') ?? {};
  if (activeStatus === NONE) return;
  const missed = today() - last(store).day;
  const next = { dailyRewardStatus: missed > 0, days: Math.min(MOST, Math.max(1, missed)) };
  if (next.dailyRewardStatus !== dailyRewardStatus || next.days !== days) store.put('CmdRecharge', next);
}

const statusOf = (store: Store): number => store.get('CmdRecharge')?.activeStatus ?? NONE;

/** Whether a player hasn't got the card yet, or something of it waits for him. */
export const isCardDue = (store: Store): boolean => statusOf(store) !== WELCOMED || !!store.get('CmdRecharge')?.dailyRewardStatus;

/** Whether one of a player's roles has had it. No other one gets it then. */
const isWelcomed = (roles: readonly Role[]): boolean => roles.some(({ store }) => statusOf(store) === WELCOMED);

/** What another role has had doesn't wait for this one any more. */
export function settleWelcome(store: Store, roles: readonly Role[]): void {
  if (statusOf(store) === NEW && isWelcomed(roles)) store.put('CmdRecharge', { activeStatus: WELCOMED });
}

export function takeWelcome(store: Store, roles: readonly Role[]): GoodsList {
  if (statusOf(store) !== NEW) throw new Refusal(keyed('no_such'));
  if (isWelcomed(roles)) throw new Refusal(keyed('account_once'));
  store.put('CmdRecharge', { activeStatus: WELCOMED });
  return activeReward;
}

export function takeOfDay(store: Store): GoodsList {
  renewRoyalCard(store);
  const { activeStatus = NONE, dailyRewardStatus, days = 1 } = store.get('CmdRecharge') ?? {};
  if (activeStatus === NONE) throw new Refusal(keyed('no_such'));
  if (!dailyRewardStatus) throw new Refusal(keyed('limit_today'));
  last(store).day = today();
  renewRoyalCard(store);
  return several(dailyReward, days);
}
