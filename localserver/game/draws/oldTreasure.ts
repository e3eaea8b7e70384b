import type { CmdMysticalTreasuresTotem } from '../../../src/netProto/messages';
import type { Goods } from '../../../src/script/ref/rows/goods';
import { sumOf } from '../../../src/script/ref/sumOf';
import { now } from '../../protocol';
import { treasures, places, SCORE } from '../contests/races/treasures';
import { weekAt } from '../contests/contest';
import { daily } from '../daily';
import { BLUEPRINT, DIAMOND, ELITE_TICKET, GOLDEN_TICKET, payDiamonds, RATIONS, reward } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { count } from '../tasks/deeds';

const some = (refId: number, number: number): Goods => ({ refId, number });

/** In diamonds, for one opening and for ten. */
const PRICES = { 1: 60, 10: 540 } as const;
const DAILY = 100;
/** What an opening adds to the score, and of how much of that there is a reward besides. */
const POINTS = 10;
const GOAL = 300;
const extra = [some(ELITE_TICKET, 1)];

/** Chances are in hundredths of a per cent. */
const finds = [
  { id: 1, reward: [some(ELITE_TICKET, 1)], weight: 400 },
  { id: 2, reward: [some(GOLDEN_TICKET, 1)], weight: 900 },
  { id: 3, reward: [some(DIAMOND, 100)], weight: 700 },
  { id: 4, reward: [some(1_300_003, 2)], weight: 1000 },
  { id: 5, reward: [some(BLUEPRINT, 8)], weight: 1500 },
  { id: 6, reward: [some(RATIONS, 2)], weight: 1700 },
  { id: 7, reward: [some(500_202, 2)], weight: 2000 },
  { id: 8, reward: [some(BLUEPRINT, 4)], weight: 1800 },
];

const [SUN, MOON, EAGLE, WAVE, EYE] = [1, 2, 3, 4, 5];
const totem = (id: number, icon: string, stone: string) => ({ id, icon: `goods/${icon}.webp`, bg: `goods/totem${stone}.webp` });
const totems = [
  totem(SUN, 'sunburst', 'Gold'),
  totem(MOON, 'moon', 'Jade'),
  totem(EAGLE, 'eagle', 'Stone'),
  totem(WAVE, 'wave', 'Stone'),
  totem(EYE, 'eyeSpy', 'Jade'),
];

/** Shares of the pool in thousandths, for three totems in this order. */
const combinations = [
  { id: 1, sortType: 1, name: '三阳开泰', reward: 500, bonusFlag: [SUN, SUN, SUN] },
  { id: 2, sortType: 2, name: '三月同辉', reward: 200, bonusFlag: [MOON, MOON, MOON] },
  { id: 3, sortType: 3, name: '海阔天空', reward: 50, bonusFlag: [EAGLE, EAGLE, EAGLE] },
  { id: 4, sortType: 3, name: '海阔天空', reward: 50, bonusFlag: [WAVE, WAVE, WAVE] },
  // Nobody is told of it before
  { id: 5, sortType: -1, name: '神秘之眼', reward: 20, bonusFlag: [EYE, EYE, EYE] },
];

export const tables = {
  mysticalTreasuresConfig: [
    { key: 'oneOpenNeed', value: PRICES[1] },
    { key: 'tenOpenNeed', value: PRICES[10] },
    { key: 'extraReward', value: extra },
    { key: 'extraRewardNeedPoint', value: GOAL },
  ],
  mysticalTreasuresItemReward: finds,
  // All three are equally likely to be any totem
  mysticalTreasuresTotemReward: combinations.map((row) => ({ ...row, weight: 10_000 / totems.length ** 3 })),
  mysticalTreasuresTotem: totems,
  mysticalTreasuresRankReward: places,
};

export const texts = { 三阳开泰: 'Three Suns', 三月同辉: 'Three Moons', 海阔天空: 'Sky and Sea', 神秘之眼: 'The Eyes' };

// ---- The pool ----

/** Diamonds with which it begins, of which each opening adds some, and others one in so many seconds. */
const LEAST = 1000;
const SHARE = 20;
const SECONDS = 30;
const MOST = 20_000;

/** All servers fill and empty the same one, from when somebody first looks at it. */
const pool = { diamonds: 3 * LEAST, since: 0 };

function inPool(): number {
  // The console may have moved the clock back
  if (!pool.since || pool.since > now()) pool.since = now();
  return Math.min(MOST, pool.diamonds + Math.floor((now() - pool.since) / SECONDS));
}

const fillPool = (diamonds: number): unknown =>
  Object.assign(pool, { diamonds: Math.max(LEAST, inPool() + diamonds), since: now() });

export interface BigWin {
  /** Row of the combination. */
  readonly id: number;
  readonly diamonds: number;
}

// ---- Openings ----

const pick = <T>(rows: readonly T[], weightOf: (row: T) => number): T => {
  let left = Math.random() * rows.reduce((sum, row) => sum + weightOf(row), 0);
  return rows.find((row) => (left -= weightOf(row)) < 0)!;
};

const even = (): number => 1;

/** Three totems appear with each treasure; some combinations win a share of the pool. */
function turnTotems(): { readonly record: CmdMysticalTreasuresTotem; readonly win: BigWin | undefined } {
  const ids = [1, 2, 3].map(() => pick(totems, even).id);
  const combination = combinations.find(({ bonusFlag }) => bonusFlag.every((id, i) => id === ids[i]));
  const diamonds = combination && Math.floor((inPool() * combination.reward) / 1000);
  if (diamonds) fillPool(-diamonds);
  return {
    record: { tlCmdMysticalTreasuresTotemSite: ids.map((id, i) => ({ site: i + 1, id })) },
    win: combination && { id: combination.id, diamonds: diamonds! },
  };
}

/** Sells openings, and counts them towards the next reward, also from one week to the next. */
export function treasureChests() {
  const today = daily(() => ({ opened: 0 }));
  const progressOf = (store: Store) => store.note('old treasures', () => ({ points: 0 }));
  const stateOf = (store: Store) => ({
    pointProgress: progressOf(store).points,
    remainTimes: DAILY - today(store).opened,
    pondDiamond: inPool(),
    point: treasures.points(store, weekAt(now())),
  });

  return {
    stateOf,

    /** `note` hears of shares of the pool. */
    open(store: Store, times: 1 | 10, note: (win: BigWin) => unknown) {
      if (today(store).opened + times > DAILY) throw new Refusal(keyed('limit_today'));
      payDiamonds(store, PRICES[times]);
      today(store).opened += times;
      count(store, SCORE, POINTS * times);
      fillPool(SHARE * times);
      const openings = Array.from({ length: times }, turnTotems);
      const wins = openings.flatMap(({ win }) => win ?? []);
      wins.forEach(note);
      const progress = progressOf(store);
      progress.points += POINTS * times;
      const isReached = progress.points >= GOAL;
      if (isReached) progress.points -= GOAL;
      const found = sumOf([
        ...openings.flatMap(() => pick(finds, ({ weight }) => weight).reward),
        ...wins.map(({ diamonds }) => some(DIAMOND, diamonds)),
        ...(isReached ? extra : []),
      ]);
      return {
        ...reward(store, found),
        ...stateOf(store),
        tlCmdMysticalTreasuresTotem: openings.map(({ record }) => record),
      };
    },
  };
}
