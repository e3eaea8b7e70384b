import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { CmdPlayerActivityDailyRecharge } from '../../../src/netProto/messages';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { Activity } from '../activities';
import { today } from '../daily';
import { sendLeftovers } from '../people/leftoverMails';
import { activityOf } from '../running';
import type { Store } from '../Store';
import { BLUEPRINT, DRILL_WHISTLE, GOLD_CHEST, GOLDEN_TICKET, RATIONS } from '../goods';
import { toGoal } from '../trade/goals';
import { countWaiting, take, unclaimedOf } from '../trade/tallies';
import type { Tally } from '../trade/tallies';

const goals = [
  { id: 1, recharegeNumber: 60, rewards: [{ refId: GOLD_CHEST, number: 1 }] },
  {
    id: 2,
    recharegeNumber: 300,
    rewards: [
      { refId: RATIONS, number: 2 },
      { refId: DRILL_WHISTLE, number: 2 },
    ],
  },
  {
    id: 3,
    recharegeNumber: 680,
    rewards: [
      { refId: GOLDEN_TICKET, number: 2 },
      { refId: BLUEPRINT, number: 20 },
    ],
  },
  {
    id: 4,
    recharegeNumber: 1280,
    rewards: [
      { refId: GOLDEN_TICKET, number: 4 },
      { refId: GOLD_CHEST, number: 3 },
    ],
  },
].map((goal) => ({ ...goal, desc: `今日充值${goal.recharegeNumber}钻石` }));

const latest = (store: Store) => store.note('purchases of the day', () => ({ day: today(), count: 0, taken: [] as number[] }));

/** That of today. A new day sends what is left of the last one. */
function tally(store: Store): Tally {
  const own = latest(store);
  if (own.day !== today()) {
    const left = unclaimedOf(own, goals.map(toGoal));
    Object.assign(own, { day: today(), count: 0, taken: [] });
    sendLeftovers(store, left);
  }
  return own;
}

const ownOf = (store: Store): CmdPlayerActivityDailyRecharge => {
  const { count, taken } = tally(store);
  return { dailyRechargeNum: count, tlId: taken };
};

export const activity: Activity = {
  id: 11,
  type: CmdActivityTypeEnum.recharge_daily,
  name: '每日累充',
  tables: { rechargeDaily: goals },
  texts: Object.fromEntries(goals.map(({ desc, recharegeNumber }) => [desc, `Purchases worth ${recharegeNumber} diamonds`])),
  own: (store) => store.pack('CmdPlayerActivityDailyRecharge', ownOf(store)),
};

export function countToday(store: Store, number: number): void {
  tally(store).count += number;
}

export function takeOfToday(
  store: Store,
  id: number,
): { readonly goods: GoodsList; readonly own: CmdPlayerActivityDailyRecharge } {
  return { goods: take(tally(store), goals.map(toGoal), id), own: ownOf(store) };
}

/** On the button of its page. */
export function remindOfToday(store: Store): void {
  const remindNumber = countWaiting(tally(store), goals.map(toGoal));
  const known = activityOf(store, activity.id);
  if (known && known.remindNumber !== remindNumber) store.put('CmdActivitySimple', { remindNumber }, activity.id);
}
