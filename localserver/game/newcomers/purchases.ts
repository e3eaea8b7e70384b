import type { RechargeGoal } from '../../../src/script/ref/rows/payment';
import { rowsOf } from '../../tables';
import type { Store } from '../Store';
import { toGoal } from '../trade/goals';
import { dayGoals, rewardsOnce } from './claims';
import { dayHere, WEEK } from './week';

/** Diamonds that a day takes: the smallest purchase. */
const ENOUGH = 60;

/** What he has bought on each of his first days, in diamonds. */
const boughtBy = (store: Store): number[] =>
  store.note('purchases of the first week', () => Array.from({ length: WEEK }, () => 0));

/** Later ones bring nothing here. */
export function countForNewcomer(store: Store, number: number): void {
  const day = dayHere(store);
  if (day <= WEEK) boughtBy(store)[day - 1]! += number;
}

// ---- For all that he buys ----

export const boughtInWeek = (store: Store): number => boughtBy(store).reduce((sum, number) => sum + number, 0);

export const thanks = rewardsOnce('welcome thanks', rowsOf<RechargeGoal>('noobWelfare').map(toGoal), boughtInWeek);

// ---- For each day on which he buys something ----

const doneDays = (store: Store, until = WEEK): number =>
  boughtBy(store)
    .slice(0, until)
    .filter((number) => number >= ENOUGH).length;

export const dayGifts = rewardsOnce('welcome purchases', dayGoals(rowsOf('noobRecharge')), doneDays);

export const dailyPurchases = (store: Store) => ({
  tlCmdNoobRechargeItem: dayGifts.rows(store).map(({ id: day, status }) => ({ day, cmdNoobStatusEnum: status })),
  /** The one that counts today, or after the week the last one that did. */
  rechargeDays: doneDays(store, dayHere(store) - 1) + Number(dayHere(store) <= WEEK),
  rechargeTotal: boughtBy(store)[dayHere(store) - 1] ?? 0,
});

/** What somebody has paid for stays until he has it. */
export const hasThanks = (store: Store): boolean => dayHere(store) <= WEEK || thanks.waiting(store) > 0;
export const hasDayGifts = (store: Store): boolean => dayHere(store) <= WEEK || dayGifts.waiting(store) > 0;
