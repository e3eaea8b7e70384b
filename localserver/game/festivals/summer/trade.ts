/*
 * Holds the tasks, exchange offers and packs of the summer festival, and builds the services that
 * run them. Each list is written once and used twice: the task book, counter or shop is built from
 * it, and tables passes on the same array, so both agree on ids and prices. Shells link the parts:
 * tasks, one pack and ripe melons give them, and every exchange offer consumes them.
 */
import { FRAGMENT } from '../../../../src/script/ref/goodsTypes';
import { BLUEPRINT, DIAMOND, GOLD, GOLD_CHEST, goods, HORSESHOE, PALACE_BOX, PARK_BOX, RATIONS, ROSE } from '../../goods';
import { BASKET, SANDCASTLE, SEED, SHELL, SUMMER } from './goods';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { noteTokens } from '../../leftovers';
import type { Store } from '../../Store';
import { tasksDuring } from '../../tasks/challenges';
import { exchangesDuring } from '../../trade/counters';
import { festivalPacks, surprise } from '../../trade/festivalPacks';
import type { FestivalPack } from '../../trade/festivalPacks';

// ---- Tasks ----

const task = (id: number, name: string, type: number, number: number, shells: number) => ({
  id,
  name,
  completeCondition: [{ type, number }],
  rewards: goods([SHELL, shells], [DIAMOND, 5]),
});

/**
 * The last argument is the number of shells. Claimed once each, the six tasks give 4 + 5 + 5 + 8 +
 * 6 + 5 = 33 shells, and 5 diamonds apiece.
 */
const tasks = [
  task(1, '收取10次金币，买冰棍', 7, 10, 4),
  task(2, '合成20次建筑，搭好凉棚', 3, 20, 5),
  task(3, '训练100名士兵，轮流扇风', 5, 100, 5),
  task(4, '击败10只偷瓜的野怪', 13, 10, 8),
  task(5, '招募5次英雄，组一队沙滩排球', 11, 5, 6),
  task(6, '帮盟友抹10次防晒油', 16, 10, 5),
];

export const taskBook = tasksDuring(SUMMER, tasks);

// ---- Exchange ----

const forShells = (id: number, times: number, price: number, reward: GoodsList) => ({
  id,
  times,
  consume: goods([SHELL, price]),
  reward,
});

/**
 * The arguments are id, times, price in shells and reward. Row 4 gives a seed for 5 shells, and a
 * ripe melon brings 10, so sowing gains shells. SANDCASTLE + FRAGMENT is the goods id of that
 * skin's fragments.
 */
const exchanges = [
  forShells(1, 20, 20, goods([SANDCASTLE + FRAGMENT, 4])),
  forShells(2, 3, 15, goods([PALACE_BOX, 1])),
  forShells(3, 5, 8, goods([PARK_BOX, 1])),
  forShells(4, 5, 5, goods([SEED, 1])),
  forShells(5, 10, 4, goods([ROSE, 3])),
  forShells(6, 1, 1, goods([HORSESHOE, 1])),
  forShells(7, 20, 2, goods([GOLD, 5000])),
];

export const counter = exchangesDuring(SUMMER, exchanges);
noteTokens(SUMMER, [SEED]);
export const waitingOffers = (store: Store): number => counter.countWaiting(store, SHELL);

// ---- Packs ----

/** Whoever has bought baskets gets more with each surprise. */
const BASKETS = 2;

const baskets = (id: number, name: string, payChannelKey: number, number: number): FestivalPack => ({
  id,
  type: BASKETS,
  name,
  icon: 'goods/beachBasket.webp',
  payChannelKey,
  limitTimes: -1,
  rewards: goods([BASKET, number]),
});

/**
 * Both kinds share one list, so their ids must not meet: surprises have 1 to 4, baskets 11 to 13.
 */
const packs = [
  surprise(1, '冰镇汽水', 'icons/potionBlue.png', 11, 2, goods([RATIONS, 4], [DIAMOND, 60])),
  surprise(2, '瓜农入门', 'goods/melonSeed.webp', 11, 1, goods([SEED, 6], [DIAMOND, 60])),
  surprise(3, '沙堡图纸', 'icons/research.png', 12, 1, goods([BLUEPRINT, 90], [GOLD_CHEST, 1], [DIAMOND, 300])),
  surprise(4, '满桶贝壳', 'goods/seashell.webp', 12, -1, goods([SHELL, 50], [DIAMOND, 300])),
  baskets(11, '一只野餐篮', 11, 1),
  baskets(12, '六只野餐篮', 12, 6),
  baskets(13, '十五只野餐篮', 13, 15),
];

export const shop = festivalPacks(packs, BASKETS);

export const tables = {
  coolSummerTask: tasks,
  coolSummerExchange: exchanges,
  coolSummerRecharge: packs,
  coolSummerConfig: [
    { key: 'skinId', value: SANDCASTLE },
    { key: 'privilegeRefId', value: 2 },
  ],
};

/**
 * The keys are the exact names of the tasks and packs above, so renaming one means changing its
 * key too.
 */
export const texts: Readonly<Record<string, string>> = {
  '收取10次金币，买冰棍': 'Collect gold 10 times, for ice lollies',
  '合成20次建筑，搭好凉棚': 'Merge buildings 20 times, for some shade',
  '训练100名士兵，轮流扇风': 'Train 100 soldiers, to take turns fanning you',
  击败10只偷瓜的野怪: 'Beat 10 monsters who steal melons',
  '招募5次英雄，组一队沙滩排球': 'Recruit 5 times, for beach volleyball',
  帮盟友抹10次防晒油: 'Help your allies 10 times with their sun cream',
  冰镇汽水: 'Iced Lemonade',
  瓜农入门: 'First Melon Patch',
  沙堡图纸: 'Sandcastle Plans',
  满桶贝壳: 'Bucket of Shells',
  一只野餐篮: 'One Basket',
  六只野餐篮: 'Six Baskets',
  十五只野餐篮: 'Fifteen Baskets',
};
