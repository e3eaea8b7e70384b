import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { TaskCondition } from '../../../src/script/ref/rows/tasks';
import { duringActivity } from '../daily';
import { DIAMOND, ELITE_TICKET, WAR_DIARY } from '../goods';
import { limitedHero } from '../heroes';
import type { Store } from '../Store';
import { tasksDuring } from '../tasks/challenges';
import { packOffer } from './offered';

// Types of conditions
const RECRUITED = 11;
const LEVEL = 12;

interface Rules {
  readonly id: number;
  /** Of its tasks, with places for the hero and the amount. */
  readonly words: readonly [chinese: string, english: string];
  readonly condition: Omit<TaskCondition, 'number'>;
  readonly goals: readonly number[];
  /** What the places take: a step of the hero's stars, or draws. */
  readonly points: readonly number[];
}

const PACKS = [
  { name: '小酒一杯', english: 'A Small Drink', tickets: 2, diamonds: 60, limitTimes: 1, payChannelKey: 11 },
  { name: '酒馆套餐', english: 'A Tavern Meal', tickets: 8, diamonds: 300, limitTimes: 2, payChannelKey: 12 },
  { name: '英雄盛宴', english: "A Hero's Feast", tickets: 20, diamonds: 680, limitTimes: 3, payChannelKey: 13 },
];

/** What belongs to an event with a hero who is there for a time: tasks, packs, and what places in its ranking are worth. */
function eventOf({ condition, goals, id: activityId, points, words: [chinese, english] }: Rules) {
  const tasks = goals.map((number, i) => ({
    id: i + 1,
    name: chinese.replace('{1}', String(number)),
    completeCondition: [{ ...condition, number }],
    rewards: [
      { refId: ELITE_TICKET, number: i + 1 },
      { refId: WAR_DIARY, number: 5 * (i + 1) },
    ] satisfies GoodsList,
  }));
  const packs = PACKS.map(({ diamonds, limitTimes, name, payChannelKey, tickets }, i) => ({
    id: i + 1,
    name,
    limitTimes,
    payChannelKey,
    reward: [
      { refId: ELITE_TICKET, number: tickets },
      { refId: DIAMOND, number: diamonds },
    ],
  }));
  const bands = [
    [1, 1, 1000, 10],
    [2, 2, 800, 8],
    [3, 3, 600, 6],
    [4, 10, 300, 3],
    [11, 50, 120, 1],
  ].map(([startRank, endRank, diamonds, tickets], i) => ({
    startRank: startRank!,
    endRank: endRank!,
    point: points[i]!,
    reward: [
      { refId: DIAMOND, number: diamonds! },
      { refId: ELITE_TICKET, number: tickets! },
    ],
  }));
  const book = tasksDuring(activityId, tasks);
  const bought = duringActivity(activityId, () => new Map<number, number>());

  return {
    id: activityId,
    tasks,
    packs,
    bands,
    ...book,
    texts: Object.fromEntries([
      ...goals.map((goal, i) => [tasks[i]!.name, english.replace('{1}', String(goal))]),
      ...PACKS.map((pack) => [pack.name, pack.english]),
    ]) as Record<string, string>,
    purchases: (store: Store) => [...bought(store)].map(([refId, buyTimes]) => ({ refId, buyTimes })),
    sell: packOffer(
      packs.map((pack) => ({ ...pack, rewards: pack.reward })),
      bought,
    ),
  };
}

export const heroEvent = eventOf({
  id: 1,
  words: ['{0}升至{1}级', '{0} reaches level {1}'],
  condition: { type: LEVEL, subType: limitedHero },
  goals: [5, 10, 20, 30, 40],
  points: [20, 15, 15, 10, 5],
});

export const recruitEvent = eventOf({
  id: 183,
  words: ['为{0}招募{1}次', 'Draw {1} times for {0}'],
  condition: { type: RECRUITED },
  goals: [10, 30, 60, 100, 150],
  points: [200, 150, 100, 50, 10],
});
