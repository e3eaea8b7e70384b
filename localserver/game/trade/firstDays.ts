import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { RechargeFirst } from '../../../src/script/ref/rows/payment';
import { rowsOf } from '../../tables';
import { dayOf } from '../calendar';
import { resetHour, today } from '../daily';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';

const [pack] = rowsOf<RechargeFirst>('rechargeFirst') as [RechargeFirst];

/** Days of the first purchase whose rewards wait; nothing before there was one. */
export function waitingDays(store: Store): readonly number[] | undefined {
  const { firstRechargeDayReward: taken = [], firstRechargeDayTime: begun = 0 } = store.get('CmdRecharge') ?? {};
  if (!begun) return undefined;
  const now = today() - dayOf(begun, resetHour) + 1;
  return pack.dayReward.map((_, i) => i + 1).filter((day) => day <= now && !taken.includes(day));
}

/** What the first purchase brings on some of its days, each once and not before it has begun. */
export function takeFirstDays(store: Store, days: readonly number[]): GoodsList {
  const open = waitingDays(store) ?? [];
  if (!days.length || new Set(days).size < days.length || !days.every((day) => open.includes(day)))
    throw new Refusal(keyed('no_such'));
  const taken = store.get('CmdRecharge')?.firstRechargeDayReward ?? [];
  store.put('CmdRecharge', { firstRechargeDayReward: [...taken, ...days] });
  return days.flatMap((day) => pack.dayReward[day - 1]!);
}
