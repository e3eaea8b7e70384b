import { goods } from '../../goods';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { now } from '../../../protocol';
import { dayOf } from '../../calendar';
import { duringActivity } from '../../daily';
import { keyed, Refusal } from '../../requests';
import type { Store } from '../../Store';
import { tasksDuring } from '../../tasks/challenges';
import { exchangesDuring } from '../../trade/counters';
import { signInsDuring } from '../../trade/signIns';

export const CHRISTMAS = 12;

const [CANE, BOX, FRAGMENT] = [504_159, 504_049, 1_130_005];
const [DIAMONDS, GOLD_CHEST, RATIONS, TRAINING, BLUEPRINT, TICKET, GOLD_TICKET] = [
  11, 500_106, 500_108, 500_203, 504_003, 500_406, 500_407,
];

// ---- Gifts ----

/** Chests wait on some days for those who have come so often. */
export const days = [
  { rewardDaily: goods([CANE, 5], [DIAMONDS, 20]) },
  { rewardDaily: goods([CANE, 5], [RATIONS, 1]), rewardBox: goods([TICKET, 1], [CANE, 5]) },
  { rewardDaily: goods([CANE, 5], [BLUEPRINT, 5]) },
  { rewardDaily: goods([CANE, 5], [TRAINING, 1]) },
  { rewardDaily: goods([CANE, 8], [RATIONS, 1]), rewardBox: goods([GOLD_TICKET, 1], [CANE, 10]) },
  { rewardDaily: goods([CANE, 8], [GOLD_CHEST, 1]) },
  { rewardDaily: goods([CANE, 10], [DIAMONDS, 40]), rewardBox: goods([BOX, 3], [DIAMONDS, 100]) },
  // The last week of December is longer
  { rewardDaily: goods([CANE, 5], [BLUEPRINT, 5]) },
  { rewardDaily: goods([CANE, 5], [TRAINING, 1]) },
  { rewardDaily: goods([CANE, 10], [TICKET, 1]) },
].map((row, i) => ({ day: i + 1, ...row }));

/** Only counts the days on which players come: what was there yesterday is gone. */
export const visits = signInsDuring(CHRISTMAS, []);
export const taken = duringActivity(CHRISTMAS, () => ({ tlRewardDailyId: [] as number[], tlRewardBoxId: [] as number[] }));

function todayFor(store: Store): number {
  const activity = store.get('CmdActivitySimple', String(CHRISTMAS));
  if (!activity) throw new Refusal(keyed('closed'));
  return Math.min(days.length, dayOf(now()) - dayOf(activity.cmdActivityTime.startTime) + 1);
}

export function takeToday(store: Store): GoodsList {
  const today = todayFor(store);
  const { tlRewardDailyId } = taken(store);
  if (tlRewardDailyId.includes(today)) throw new Refusal(keyed('limit_today'));
  tlRewardDailyId.push(today);
  return days[today - 1]!.rewardDaily;
}

const openChests = (store: Store) =>
  days.filter(
    ({ day, rewardBox }) => rewardBox && day <= visits.state(store).loginDay && !taken(store).tlRewardBoxId.includes(day),
  );

export function takeChest(store: Store, id: number): GoodsList {
  todayFor(store);
  const chest = openChests(store).find(({ day }) => day === id);
  if (!chest) throw new Refusal(keyed('no_such'));
  taken(store).tlRewardBoxId.push(id);
  return chest.rewardBox!;
}

const during =
  (count: (store: Store) => number) =>
  (store: Store): number =>
    store.get('CmdActivitySimple', String(CHRISTMAS)) ? count(store) : 0;

export const waitingGifts = during(
  (store) => Number(!taken(store).tlRewardDailyId.includes(todayFor(store))) + openChests(store).length,
);

// ---- Tasks ----

const task = (id: number, name: string, type: number, number: number, canes: number) => ({
  id,
  name,
  completeCondition: [{ type, number }],
  rewards: goods([CANE, canes], [DIAMONDS, 5]),
});

export const tasks = [
  task(1, '收取10次金币，买烤鹅', 7, 10, 3),
  task(2, '合成20次建筑，备好客房', 3, 20, 4),
  task(3, '训练100名士兵，铲雪用', 5, 100, 4),
  task(4, '击败10只偷吃饼干的野怪', 13, 10, 6),
  task(5, '招募5次英雄，凑一支合唱团', 11, 5, 5),
  task(6, '帮盟友包10次礼物', 16, 10, 4),
];

export const taskBook = tasksDuring(CHRISTMAS, tasks);
export const waitingTasks = during(taskBook.waiting);

// ---- Exchange ----

const offer = (id: number, limitNumber: number, canes: number, gain: readonly [refId: number, number: number]) => ({
  id,
  limitNumber,
  consume: goods([CANE, canes]),
  goods: goods(gain),
});

export const offers = [
  offer(1, 20, 15, [FRAGMENT, 4]),
  offer(2, 2, 12, [GOLD_TICKET, 1]),
  offer(3, 5, 6, [TICKET, 1]),
  offer(4, 5, 4, [DIAMONDS, 30]),
  offer(5, 10, 3, [BLUEPRINT, 6]),
  offer(6, 1, 1, [RATIONS, 1]),
];

export const counter = exchangesDuring(
  CHRISTMAS,
  offers.map(({ goods: reward, limitNumber: times, ...row }) => ({ ...row, times, reward })),
);
export const boughtBy = (store: Store) => counter.rows(store).map(({ buyTimes, refId }) => ({ id: refId, times: buyTimes }));
export const waitingOffers = during((store) => counter.countWaiting(store, CANE));
