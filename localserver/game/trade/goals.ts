import type { RechargeGoal } from '../../../src/script/ref/rows/payment';
import type { NamedTask } from '../../../src/script/ref/rows/tasks';
import { rowsOf } from '../../tables';
import type { Store } from '../Store';
import { countWaiting, tallyOf } from './tallies';
import type { Goal, Tally } from './tallies';

export const toGoal = ({ id, recharegeNumber: target, rewards }: RechargeGoal): Goal => ({ id, target, rewards });

/** For all that a player buys, ever and in some days, and for what he spends. */
export const lifelong = rowsOf<RechargeGoal>('rechargeAccum').map(toGoal);
export const weekly = rowsOf<RechargeGoal>('rechargeAccumLimit').map(toGoal);
export const spending = rowsOf<NamedTask>('taskConsumeLimit').map(({ completeCondition: [condition], id, rewards }) => ({
  id,
  type: condition!.type,
  target: condition!.number,
  rewards,
}));

export const everBought = (store: Store): Tally => {
  const { taken } = store.note('lifelong rewards', () => ({ taken: [] as number[] }));
  return { count: store.get('CmdRecharge')?.rechargeAccumNum ?? 0, taken };
};

export const waitingForLife = (store: Store): number => countWaiting(everBought(store), lifelong);
export const waitingForWeek = (store: Store): number => countWaiting(tallyOf(store, 'bought'), weekly);
export const waitingForSpending = (store: Store): number => countWaiting(tallyOf(store, 'spent'), spending);
