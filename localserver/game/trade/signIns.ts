import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { duringActivity, today } from '../daily';
import { noteUnclaimed } from '../leftovers';
import { keyed, Refusal } from '../requests';
import { isRunning } from '../running';
import type { Store } from '../Store';

/** What a festival brings on one of its days. */
export interface FestivalDay {
  readonly day: number;
  readonly rewardDaily: GoodsList;
}

interface Visits {
  /** On how many days the player has come. */
  loginDay: number;
  last: number;
  /** Days whose gifts he has taken. */
  tlRewardDailyId: number[];
}

/** A gift for each day on which a player comes during an activity. He can take those of earlier days, too. */
export function signInsDuring(activityId: number, days: readonly FestivalDay[]) {
  const visitsOf = duringActivity(activityId, (): Visits => ({ loginDay: 0, last: 0, tlRewardDailyId: [] }));

  function state(store: Store): Pick<Visits, 'loginDay' | 'tlRewardDailyId'> {
    const visits = visitsOf(store);
    if (visits.last !== today()) Object.assign(visits, { loginDay: visits.loginDay + 1, last: today() });
    return { loginDay: visits.loginDay, tlRewardDailyId: visits.tlRewardDailyId };
  }
  noteUnclaimed(activityId, (store) => {
    const { loginDay, tlRewardDailyId } = visitsOf(store);
    return days.filter(({ day }) => day <= loginDay && !tlRewardDailyId.includes(day)).flatMap(({ rewardDaily }) => rewardDaily);
  });

  const waitingDays = (store: Store): readonly FestivalDay[] => {
    if (!isRunning(store, activityId)) return [];
    const { loginDay, tlRewardDailyId } = state(store);
    return days.filter(({ day }) => day <= loginDay && !tlRewardDailyId.includes(day));
  };

  return {
    state,
    /** Days on which he has come so far, without this one if nothing has counted it yet. */
    daysOf: (store: Store): number => visitsOf(store).loginDay,
    waiting: (store: Store): number => waitingDays(store).length,
    take(store: Store, day: number): GoodsList {
      const row = waitingDays(store).find((each) => each.day === day);
      if (!row) throw new Refusal(keyed('no_such'));
      visitsOf(store).tlRewardDailyId.push(day);
      return row.rewardDaily;
    },
    /** Whoever was there before the server began has come on some days already. */
    recall: (store: Store, loginDay: number, tlRewardDailyId: number[]): unknown =>
      Object.assign(visitsOf(store), { loginDay, last: today(), tlRewardDailyId }),
  };
}
