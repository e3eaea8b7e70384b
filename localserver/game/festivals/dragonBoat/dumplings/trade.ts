import { FRAGMENT } from '../../../../../src/script/ref/goodsTypes';
import type { GoodsList } from '../../../../../src/script/ref/rows/goods';
import {
  BLUEPRINT,
  DIAMOND,
  DRILL_WHISTLE,
  FOOD_SACK,
  GOLD,
  GOLD_CHEST,
  goods,
  held,
  HORSESHOE,
  pay,
  RATIONS,
  several,
  TAVERN_TICKET,
  WINGED_HORSESHOE,
  WORKBENCH,
} from '../../../goods';
import { DATE_DUMPLING, DATES, DRAGON_BOAT, DUMPLING, LEAF, RICE, RIVER_PALACE, STEAMER } from '../goods';
import { noteTokens } from '../../../leftovers';
import { keyed, Refusal } from '../../../requests';
import { isRunning } from '../../../running';
import type { Store } from '../../../Store';
import { exchangesDuring } from '../../../trade/counters';
import { festivalPacks } from '../../../trade/festivalPacks';
import type { FestivalPack } from '../../../trade/festivalPacks';
import { signInsDuring } from '../../../trade/signIns';

const isFestival = (store: Store): boolean => isRunning(store, DRAGON_BOAT);

// ---- Gifts ----

const days = [
  goods([RICE, 4], [LEAF, 4]),
  goods([RICE, 4], [DATES, 2]),
  goods([LEAF, 6], [BLUEPRINT, 5]),
  goods([DUMPLING, 3], [DRILL_WHISTLE, 1]),
  goods([RICE, 8], [LEAF, 4], [GOLD_CHEST, 1]),
  goods([DATES, 4], [TAVERN_TICKET, 1]),
  goods([STEAMER, 1], [DATE_DUMPLING, 3], [DIAMOND, 60]),
].map((rewardDaily, i) => ({ day: i + 1, rewardDaily }));

export const signIns = signInsDuring(DRAGON_BOAT, days);

// ---- Dumplings ----

const recipes = [
  { refId: DUMPLING, name: '白米粽', consume: goods([RICE, 2], [LEAF, 1]) },
  { refId: DATE_DUMPLING, name: '红枣粽', consume: goods([RICE, 2], [LEAF, 2], [DATES, 1]) },
];

/** What monsters carry at that time. */
export const dropped = goods([RICE, 2], [LEAF, 1], [DATES, 1]);

export function steam(store: Store, refId: number, number: number): GoodsList {
  const recipe = recipes.find((each) => each.refId === refId);
  if (!recipe || !isFestival(store)) throw new Refusal(keyed('no_such'));
  const made = several(goods([refId, 1]), number);
  pay(store, several(recipe.consume, number));
  return made;
}

/** 1 while a player could steam something. */
export const waitingRecipes = (store: Store): number =>
  Number(isFestival(store) && recipes.some(({ consume }) => consume.every(({ number, refId }) => held(store, refId) >= number)));

// ---- Exchange ----

const forDumplings = (id: number, times: number, price: readonly [refId: number, number: number], reward: GoodsList) => ({
  id,
  times,
  consume: goods(price),
  reward,
});

const exchanges = [
  forDumplings(1, 20, [DATE_DUMPLING, 10], goods([RIVER_PALACE + FRAGMENT, 4])),
  forDumplings(2, 3, [DATE_DUMPLING, 8], goods([WINGED_HORSESHOE, 1])),
  forDumplings(3, 5, [DUMPLING, 8], goods([HORSESHOE, 1])),
  forDumplings(4, 10, [DUMPLING, 4], goods([FOOD_SACK, 1])),
  forDumplings(5, 5, [DATE_DUMPLING, 3], goods([GOLD_CHEST, 1])),
  forDumplings(6, 1, [DUMPLING, 1], goods([DRILL_WHISTLE, 1])),
  forDumplings(7, 20, [DUMPLING, 2], goods([GOLD, 5000])),
];

export const counter = exchangesDuring(DRAGON_BOAT, exchanges);
noteTokens(DRAGON_BOAT, [RICE, LEAF, DATES]);

// ---- Packs ----

const [STAMINA, STEAMERS, DEALS] = [1, 2, 3];

const pack = (id: number, type: number, name: string, payChannelKey: number, rewards: GoodsList): FestivalPack => ({
  id,
  type,
  name,
  payChannelKey,
  rewards,
});

const packs: readonly (FestivalPack & { readonly limit?: number })[] = [
  pack(1, STAMINA, '桨手早餐', 11, goods([RATIONS, 4], [DIAMOND, 60])),
  pack(2, STAMINA, '鼓手午餐', 12, goods([RATIONS, 20], [RICE, 12], [LEAF, 8], [DIAMOND, 300])),
  pack(3, STAMINA, '全队晚宴', 13, goods([RATIONS, 45], [DATE_DUMPLING, 10], [DIAMOND, 680])),
  pack(11, STEAMERS, '一笼粽子', 11, goods([STEAMER, 1])),
  pack(12, STEAMERS, '六笼粽子', 12, goods([STEAMER, 6])),
  pack(13, STEAMERS, '十五笼粽子', 13, goods([STEAMER, 15])),
  { ...pack(21, DEALS, '冰镇酸梅汤', 11, goods([RATIONS, 5], [DIAMOND, 60])), icon: 'icons/potionRed.png', limit: 2 },
  { ...pack(22, DEALS, '一篓粽叶', 11, goods([LEAF, 12], [RICE, 12], [DIAMOND, 60])), icon: 'goods/reedLeaf.webp', limit: 1 },
  { ...pack(23, DEALS, '造船工匠', 12, goods([WORKBENCH, 5], [DIAMOND, 300])), icon: 'goods/wrench.webp', limit: 1 },
  { ...pack(24, DEALS, '招募船员', 12, goods([TAVERN_TICKET, 25], [DIAMOND, 300])), icon: 'icons/ticket.png', limit: 1 },
];

export const shop = festivalPacks(packs.map(({ limit = 0, ...rest }) => ({ ...rest, limitTimes: limit })));

export const tables = {
  dragonBoatSign: days,
  dragonBoatDumplings: recipes,
  dragonBoatExchange: exchanges,
  dragonBoatRecharge: packs,
};

/** Rows that the race has no use for. */
export const settings = [{ key: 'skinId', value: RIVER_PALACE }];

export const texts: Readonly<Record<string, string>> = {
  白米粽: 'Rice Dumpling',
  红枣粽: 'Date Dumpling',
  桨手早餐: "Rower's Breakfast",
  鼓手午餐: "Drummer's Lunch",
  全队晚宴: 'Supper for the Crew',
  一笼粽子: 'One Steamer',
  六笼粽子: 'Six Steamers',
  十五笼粽子: 'Fifteen Steamers',
  冰镇酸梅汤: 'Iced Plum Juice',
  一篓粽叶: 'Basket of Leaves',
  造船工匠: 'Boat Builders',
  招募船员: 'Crew Wanted',
};
