import { FRAGMENT } from '../../../../src/script/ref/goodsTypes';
import {
  BOUQUET,
  DIAMOND,
  FOOD_SACK,
  GOLD,
  GOLD_CHEST,
  goods,
  RATIONS,
  RELIC_KEY,
  SHIELD,
  TAVERN_TICKET,
  TORN_PAGES,
} from '../../goods';
import { GHOST_CHEST, HALLOWEEN, LANTERN, PIE, SWEET } from './goods';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { noteTokens } from '../../leftovers';
import { exchangesDuring } from '../../trade/counters';
import { festivalPacks, surprise } from '../../trade/festivalPacks';
import type { FestivalPack } from '../../trade/festivalPacks';
import { signInsDuring } from '../../trade/signIns';

/** A city wears it for some days. */
const PUMPKIN_MASK = 504_045;
/** Whose fragments are in the chests. */
const GHOST_CASTLE = 1_030_007;

export const days = [
  goods([PIE, 5], [LANTERN, 3]),
  goods([SWEET, 8], [RATIONS, 1]),
  goods([PIE, 5], [LANTERN, 3], [DIAMOND, 20]),
  goods([SWEET, 10], [GOLD_CHEST, 1]),
  goods([PIE, 10], [LANTERN, 5]),
  goods([SWEET, 12], [TAVERN_TICKET, 1]),
  goods([GHOST_CHEST, 1], [LANTERN, 8], [DIAMOND, 60]),
].map((rewardDaily, i) => ({ day: i + 1, rewardDaily }));

export const signIns = signInsDuring(HALLOWEEN, days);

const forSweets = (id: number, times: number, price: number, reward: GoodsList) => ({
  id,
  times,
  consume: goods([SWEET, price]),
  reward,
});

export const exchanges = [
  forSweets(1, 20, 20, goods([GHOST_CASTLE + FRAGMENT, 4])),
  forSweets(2, 3, 15, goods([SHIELD, 1])),
  forSweets(3, 5, 8, goods([RELIC_KEY, 1])),
  forSweets(4, 10, 4, goods([TORN_PAGES, 10])),
  forSweets(5, 10, 3, goods([PIE, 2])),
  forSweets(6, -1, 2, goods([GOLD, 5000])),
];

export const counter = exchangesDuring(HALLOWEEN, exchanges);
noteTokens(HALLOWEEN, [PIE, LANTERN]);

const [CHESTS, PIES] = [2, 3];

export const packs: readonly FestivalPack[] = [
  surprise(1, '半夜加餐', 'icons/food.png', 11, 2, goods([FOOD_SACK, 5], [DIAMOND, 60])),
  surprise(2, '女巫的笔记', 'goods/pages.webp', 11, 1, goods([TORN_PAGES, 40], [DIAMOND, 60])),
  surprise(3, '面具舞会', 'goods/mask.webp', 12, 1, goods([BOUQUET, 8], [PUMPKIN_MASK, 1], [DIAMOND, 300])),
  surprise(4, '一整袋糖果', 'goods/spookySweet.webp', 12, -1, goods([SWEET, 60], [DIAMOND, 300])),
  { id: 11, type: CHESTS, name: '一只幽灵箱', payChannelKey: 11, rewards: goods([GHOST_CHEST, 1]) },
  { id: 12, type: CHESTS, name: '六只幽灵箱', payChannelKey: 12, rewards: goods([GHOST_CHEST, 6]) },
  { id: 13, type: CHESTS, name: '十五只幽灵箱', payChannelKey: 13, rewards: goods([GHOST_CHEST, 15]) },
  { id: 21, type: PIES, name: '一篮南瓜派', payChannelKey: 11, rewards: goods([PIE, 20], [LANTERN, 2]) },
  { id: 22, type: PIES, name: '一车南瓜派', payChannelKey: 12, rewards: goods([PIE, 110], [LANTERN, 12]) },
  { id: 23, type: PIES, name: '整个面包房', payChannelKey: 13, rewards: goods([PIE, 250], [LANTERN, 30], [GOLD_CHEST, 2]) },
];

export const sales = festivalPacks(packs, CHESTS);

export const settings = [
  { key: 'skinId', value: GHOST_CASTLE },
  { key: 'privilegeRefId', value: 2 },
];

export const texts = {
  半夜加餐: 'Midnight Feast',
  女巫的笔记: "A Witch's Notes",
  面具舞会: 'Masked Ball',
  一整袋糖果: 'A Sack of Sweets',
  一只幽灵箱: 'One Ghost Chest',
  六只幽灵箱: 'Six Ghost Chests',
  十五只幽灵箱: 'Fifteen Ghost Chests',
  一篮南瓜派: 'A Basket of Pies',
  一车南瓜派: 'A Cart of Pies',
  整个面包房: 'The Whole Bakery',
};
