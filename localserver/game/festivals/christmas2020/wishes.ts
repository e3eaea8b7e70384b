import type { Goods, GoodsList } from '../../../../src/script/ref/rows/goods';
import { sumOf } from '../../../../src/script/ref/sumOf';
import { daily, duringActivity } from '../../daily';
import { BLUEPRINT, DRILL_WHISTLE, grant, pay, RATIONS } from '../../goods';
import { noteUnclaimed } from '../../leftovers';
import { keyed, Refusal } from '../../requests';
import { countWhile, whileRunning } from '../../running';
import type { Store } from '../../Store';
import { SNOW_STAR, WINTER_ACTIVITY, WISH_STONE } from './goods';

/** Decorations for the city that players may wish for. */
const targets = [520_133, 520_143, 520_113];
/** By the number of wishes, what they cost together. */
const prices: Readonly<Record<number, Goods>> = {
  1: { refId: WISH_STONE, number: 10 },
  10: { refId: WISH_STONE, number: 90 },
};
/** By what a wish adds to the player's luck, how likely that is, in percent. */
const luck: Readonly<Record<number, number>> = { 0: 30, 2: 50, 5: 20 };
/** With so much of it, what he wishes for comes true. */
const FULL = 100;
/** A day's first wish costs nothing. */
const FREE = 1;

/** What a wish brings anyway: one of these, all equally likely. */
const trifles: GoodsList = [
  { refId: SNOW_STAR, number: 1 },
  { refId: BLUEPRINT, number: 2 },
  { refId: DRILL_WHISTLE, number: 1 },
  { refId: SNOW_STAR, number: 3 },
  { refId: RATIONS, number: 1 },
];

export const settings = [
  { key: 'prayRewards', value: trifles },
  { key: 'prayItemIdList', value: targets.map((refId) => ({ refId })) },
  { key: 'prayTimesMap', value: prices },
  { key: 'prayRandomMap', value: luck },
  { key: 'prayMaxLuckyValue', value: FULL },
  { key: 'prayFreeTimes', value: FREE },
];

export const wishes = duringActivity(WINTER_ACTIVITY, () => ({ prayItem: 0, luckyValue: 0 }));
const today = daily(() => ({ freeTimes: 0 }));

export const wishOf = (store: Store) => ({ ...wishes(store), ...today(store) });

function openWish(store: Store): ReturnType<typeof wishes> {
  whileRunning(store, WINTER_ACTIVITY);
  return wishes(store);
}

/** Another wish begins without luck. */
export function wishFor(store: Store, item: number): void {
  const wish = openWish(store);
  if (!targets.includes(item)) throw new Refusal(keyed('no_such'));
  if (item !== wish.prayItem) Object.assign(wish, { prayItem: item, luckyValue: 0 });
}

/** What a point of luck has cost on average. */
const STONES = 4.5;

// Another round begins without luck
noteUnclaimed(WINTER_ACTIVITY, (store) => {
  const { luckyValue } = wishes(store);
  return luckyValue ? [{ refId: WISH_STONE, number: Math.ceil(luckyValue * STONES) }] : [];
});

function addedLuck(): number {
  let left = Math.random() * 100;
  for (const [added, percent] of Object.entries(luck)) if ((left -= percent) < 0) return Number(added);
  return 0;
}

export const freeWishes = countWhile(WINTER_ACTIVITY, (store) => Math.max(0, FREE - today(store).freeTimes));

/** Answers what the wishes have brought, and the luck that each has added. */
export function pray(store: Store, times: number, isFree: boolean): { goods: GoodsList; tlAddLuckyValue: number[] } {
  const wish = openWish(store);
  const price = prices[times];
  if (!wish.prayItem || !price) throw new Refusal(keyed('no_such'));
  if (isFree) {
    if (times !== 1 || !freeWishes(store)) throw new Refusal(keyed('limit_today'));
    today(store).freeTimes++;
  } else pay(store, [price]);
  const goods: Goods[] = [];
  const tlAddLuckyValue = Array.from({ length: times }, () => {
    const added = addedLuck();
    wish.luckyValue += added;
    goods.push(trifles[Math.floor(Math.random() * trifles.length)]!);
    if (wish.luckyValue >= FULL) {
      wish.luckyValue = 0;
      goods.push({ refId: wish.prayItem, number: 1 });
    }
    return added;
  });
  grant(store, goods);
  return { goods: sumOf(goods), tlAddLuckyValue };
}
