import { FRAGMENT } from '../../../../src/script/ref/goodsTypes';
import {
  BLUEPRINT,
  DIAMOND,
  DRILL_WHISTLE,
  FOOD_SACK,
  GOLD_CHEST,
  GOLDEN_TICKET,
  goods,
  LEGENDARY_WILD_FRAGMENT,
  RATIONS,
  TAVERN_TICKET,
  WAR_DIARY,
} from '../../goods';
import { CANDY_CANE, CHRISTMAS, GINGERBREAD_HOUSE, WINTER_BOX } from './goods';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { now } from '../../../protocol';
import { dayOf } from '../../calendar';
import { duringActivity } from '../../daily';
import { noteUnclaimed } from '../../leftovers';
import { keyed, Refusal } from '../../requests';
import { countWhile, whileRunning } from '../../running';
import type { Store } from '../../Store';
import { tasksDuring } from '../../tasks/challenges';
import { exchangesDuring } from '../../trade/counters';
import { signInsDuring } from '../../trade/signIns';

// ---- Gifts ----

/** Chests wait on some days for those who have come so often. */
export const days = [
  { rewardDaily: goods([CANDY_CANE, 5], [DIAMOND, 20]) },
  { rewardDaily: goods([CANDY_CANE, 5], [RATIONS, 1]), rewardBox: goods([TAVERN_TICKET, 1], [CANDY_CANE, 5]) },
  { rewardDaily: goods([CANDY_CANE, 5], [BLUEPRINT, 5]) },
  { rewardDaily: goods([CANDY_CANE, 5], [DRILL_WHISTLE, 1]) },
  { rewardDaily: goods([CANDY_CANE, 8], [RATIONS, 1]), rewardBox: goods([GOLDEN_TICKET, 1], [CANDY_CANE, 10]) },
  { rewardDaily: goods([CANDY_CANE, 8], [GOLD_CHEST, 1]) },
  { rewardDaily: goods([CANDY_CANE, 10], [DIAMOND, 40]), rewardBox: goods([WINTER_BOX, 3], [DIAMOND, 100]) },
  // The last week of December is longer
  { rewardDaily: goods([CANDY_CANE, 5], [BLUEPRINT, 5]) },
  { rewardDaily: goods([CANDY_CANE, 5], [DRILL_WHISTLE, 1]) },
  { rewardDaily: goods([CANDY_CANE, 10], [TAVERN_TICKET, 1]) },
].map((row, i) => ({ day: i + 1, ...row }));

/** Only counts the days on which players come: what was there yesterday is gone. */
export const visits = signInsDuring(CHRISTMAS, []);
export const taken = duringActivity(CHRISTMAS, () => ({ tlRewardDailyId: [] as number[], tlRewardBoxId: [] as number[] }));

function todayFor(store: Store): number {
  const { startTime } = whileRunning(store, CHRISTMAS).cmdActivityTime;
  return Math.min(days.length, dayOf(now()) - dayOf(startTime) + 1);
}

export function takeToday(store: Store): GoodsList {
  const today = todayFor(store);
  const { tlRewardDailyId } = taken(store);
  if (tlRewardDailyId.includes(today)) throw new Refusal(keyed('limit_today'));
  tlRewardDailyId.push(today);
  return days[today - 1]!.rewardDaily;
}

const openChests = (store: Store, loginDay = visits.state(store).loginDay) =>
  days.filter(({ day, rewardBox }) => rewardBox && day <= loginDay && !taken(store).tlRewardBoxId.includes(day));

// By then the next day has begun
noteUnclaimed(CHRISTMAS, (store) => openChests(store, visits.daysOf(store)).flatMap(({ rewardBox = [] }) => rewardBox));

export function takeChest(store: Store, id: number): GoodsList {
  todayFor(store);
  const chest = openChests(store).find(({ day }) => day === id);
  if (!chest) throw new Refusal(keyed('no_such'));
  taken(store).tlRewardBoxId.push(id);
  return chest.rewardBox!;
}

export const waitingGifts = countWhile(
  CHRISTMAS,
  (store) => Number(!taken(store).tlRewardDailyId.includes(todayFor(store))) + openChests(store).length,
);

// ---- Tasks ----

const task = (id: number, name: string, type: number, number: number, canes: number) => ({
  id,
  name,
  completeCondition: [{ type, number }],
  rewards: goods([CANDY_CANE, canes], [DIAMOND, 5]),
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

// ---- Exchange ----

const offer = (id: number, limitNumber: number, canes: number, gain: readonly [refId: number, number: number]) => ({
  id,
  limitNumber,
  consume: goods([CANDY_CANE, canes]),
  goods: goods(gain),
});

export const offers = [
  offer(1, 20, 15, [GINGERBREAD_HOUSE + FRAGMENT, 4]),
  offer(2, 3, 12, [LEGENDARY_WILD_FRAGMENT, 6]),
  offer(3, 5, 6, [WAR_DIARY, 1]),
  offer(4, 5, 4, [DIAMOND, 30]),
  offer(5, 10, 3, [FOOD_SACK, 1]),
  offer(6, 1, 1, [GOLD_CHEST, 1]),
];

export const counter = exchangesDuring(
  CHRISTMAS,
  offers.map(({ goods: reward, limitNumber: times, ...row }) => ({ ...row, times, reward })),
);
export const boughtBy = (store: Store) => counter.rows(store).map(({ buyTimes, refId }) => ({ id: refId, times: buyTimes }));
export const waitingOffers = (store: Store): number => counter.countWaiting(store, CANDY_CANE);
