import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { RechargeFirst } from '../../../src/script/ref/rows/payment';
import { rowsOf } from '../../tables';
import { dayOf } from '../calendar';
import { resetHour, today } from '../daily';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';

const [pack] = rowsOf<RechargeFirst>('rechargeFirst') as [RechargeFirst];

/** What the first purchase brings on some of its days, each once and not before it has begun. */
export function takeFirstDays(store: Store, days: readonly number[]): GoodsList {
  const { firstRechargeDayReward: taken = [], firstRechargeDayTime: begun = 0 } = store.get('CmdRecharge') ?? {};
  const now = begun ? today() - dayOf(begun, resetHour) + 1 : 0;
  const isOpen = (day: number): boolean => day >= 1 && day <= now && !!pack.dayReward[day - 1] && !taken.includes(day);
  if (!days.length || new Set(days).size < days.length || !days.every(isOpen)) throw new Refusal(keyed('no_such'));
  store.put('CmdRecharge', { firstRechargeDayReward: [...taken, ...days] });
  return days.flatMap((day) => pack.dayReward[day - 1]!);
}
