import type { RechargeGoal } from '../../../src/script/ref/rows/payment';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import { dayOf } from '../calendar';
import type { Store } from '../Store';
import { toGoal } from '../trade/goals';
import { dayGoals, rewardsOnce } from './claims';
import { dayHere, WEEK } from './week';

/** In diamonds. */
export const boughtEver = (store: Store): number => store.get('CmdRecharge')?.rechargeAccumNum ?? 0;

// ---- For all that he buys ----

export const thanks = rewardsOnce('welcome thanks', rowsOf<RechargeGoal>('noobWelfare').map(toGoal), boughtEver);

// ---- For each day on which he buys something ----

const days = dayGoals(rowsOf('noobRecharge'));
/** Diamonds that a day takes: the smallest purchase. */
const ENOUGH = 60;

interface Days {
  /** Of the calendar. */
  today: number;
  /** What he had bought when it began. */
  before: number;
  /** Days before it on which he has bought enough. */
  done: number;
}

const isEnough = (store: Store, { before }: Days): boolean => boughtEver(store) - before >= ENOUGH;

/** Asked after each request, so that no purchase falls between two days. */
function daysOf(store: Store): Days {
  const own = store.note('newcomer purchases', (): Days => ({ today: dayOf(now()), before: 0, done: 0 }));
  const today = dayOf(now());
  if (own.today !== today)
    Object.assign(own, { today, before: boughtEver(store), done: own.done + Number(isEnough(store, own)) });
  return own;
}

const doneDays = (store: Store): number => {
  const own = daysOf(store);
  return own.done + Number(isEnough(store, own));
};

export const dayGifts = rewardsOnce('welcome purchases', days, doneDays);

export const dailyPurchases = (store: Store) => ({
  tlCmdNoobRechargeItem: dayGifts.rows(store).map(({ id: day, status }) => ({ day, cmdNoobStatusEnum: status })),
  /** The one that counts today. */
  rechargeDays: Math.min(daysOf(store).done + 1, days.length),
  rechargeTotal: boughtEver(store) - daysOf(store).before,
});

/** What somebody has paid for stays until he has it. */
export const hasThanks = (store: Store): boolean => dayHere(store) <= WEEK || thanks.waiting(store) > 0;
export const hasDayGifts = (store: Store): boolean => dayHere(store) <= WEEK || dayGifts.waiting(store) > 0;
