import type { RechargeGoal } from '../../../src/script/ref/rows/payment';
import type { NamedTask } from '../../../src/script/ref/rows/tasks';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import { dayOf, mondayOf } from '../calendar';
import { sendLeftovers } from '../people/leftoverMails';
import { settingOf } from '../settings';
import type { Store } from '../Store';
import { countWaiting, unclaimedOf } from './tallies';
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

/** On which days of the week diamonds count that players spend, or buy, and towards what. */
const COUNTED = {
  spent: { days: settingOf('consumeAccumLititOpenDay'), goals: spending },
  bought: { days: settingOf('rechargeAccumLititOpenDay'), goals: weekly },
};

/** That of the days that run now. It begins anew with each run of them, and sends what is left of the last one. */
export function tallyOf(store: Store, kind: keyof typeof COUNTED): Tally | undefined {
  const { days, goals } = COUNTED[kind];
  const today = dayOf(now());
  const place = days.indexOf(today - mondayOf(today) + 1);
  const begun = place < 0 ? 0 : today - place;
  const tally = store.note(`tally ${kind}`, () => ({ begun, count: 0, taken: [] as number[] }));
  if (tally.begun !== begun) {
    const left = unclaimedOf(tally, goals);
    Object.assign(tally, { begun, count: 0, taken: [] });
    sendLeftovers(store, left);
  }
  return begun ? tally : undefined;
}

export function count(store: Store, kind: keyof typeof COUNTED, number: number): void {
  const tally = tallyOf(store, kind);
  if (tally) tally.count += number;
}

export const everBought = (store: Store): Tally => {
  const { taken } = store.note('lifelong rewards', () => ({ taken: [] as number[] }));
  return { count: store.get('CmdRecharge')?.rechargeAccumNum ?? 0, taken };
};

export const waitingForLife = (store: Store): number => countWaiting(everBought(store), lifelong);
export const waitingForWeek = (store: Store): number => countWaiting(tallyOf(store, 'bought'), weekly);
export const waitingForSpending = (store: Store): number => countWaiting(tallyOf(store, 'spent'), spending);
