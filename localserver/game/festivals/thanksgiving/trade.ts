/*
 * Sets out what can be had at Thanksgiving by signing in, exchanging and buying packs. The tables
 * are plain data; shared makers turn them, the first two with the festival's id, into the
 * sign-ins, the counter and the sales that others import. A ticket becomes shovels and gold in one
 * exchange, and the other exchanges take corn.
 */
import {
  BLUEPRINT,
  DIAMOND,
  DRILL_WHISTLE,
  ELITE_TICKET,
  GOLD,
  GOLD_CHEST,
  GOLDEN_TICKET,
  goods,
  RATIONS,
  RUNE_DUST,
  TAVERN_TICKET,
} from '../../goods';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { exchangesDuring } from '../../trade/counters';
import { festivalPacks, surprise } from '../../trade/festivalPacks';
import type { FestivalPack } from '../../trade/festivalPacks';
import { signInsDuring } from '../../trade/signIns';
import { CORN, SHOVEL, THANKSGIVING, TURKEY_TICKET } from './goods';

/**
 * The place in the list gives the day, counted from 1, so moving a row moves its day. A full week
 * brings 19 tickets and 24 shovels; at 2 shovels for a ticket, that makes 62 shovels.
 */
export const days = [
  goods([TURKEY_TICKET, 3], [DIAMOND, 20]),
  goods([SHOVEL, 6], [RATIONS, 1]),
  goods([TURKEY_TICKET, 3], [BLUEPRINT, 5]),
  goods([SHOVEL, 8], [GOLD_CHEST, 1]),
  goods([TURKEY_TICKET, 5], [DRILL_WHISTLE, 1]),
  goods([SHOVEL, 10], [TAVERN_TICKET, 1]),
  goods([TURKEY_TICKET, 8], [GOLDEN_TICKET, 1], [DIAMOND, 60]),
].map((rewardDaily, i) => ({ day: i + 1, rewardDaily }));

export const signIns = signInsDuring(THANKSGIVING, days);

/** The oven takes tickets, the counter corn. */
const [OVEN, COUNTER] = [1, 2];
/**
 * Id of the oven's only exchange. `OVEN` is its type, and that both are 1 means nothing.
 */
export const TURKEY = 1;

const forCorn = (id: number, times: number, price: number, reward: GoodsList) => ({
  id,
  type: COUNTER,
  times,
  consume: goods([CORN, price]),
  reward,
});

/**
 * Ids from 11 on belong to the counter. Taken as often as their `times` say, rows 11 to 16 cost 80
 * + 120 + 100 + 75 + 100 + 80 = 555 corn.
 */
export const exchanges = [
  { id: TURKEY, type: OVEN, times: -1, consume: goods([TURKEY_TICKET, 1]), reward: goods([SHOVEL, 2], [GOLD, 3000]) },
  forCorn(11, 1, 80, goods([GOLDEN_TICKET, 3])),
  forCorn(12, 3, 40, goods([GOLDEN_TICKET, 1])),
  forCorn(13, 5, 20, goods([TAVERN_TICKET, 1])),
  forCorn(14, 5, 15, goods([GOLD_CHEST, 1])),
  forCorn(15, 10, 10, goods([RATIONS, 1])),
  forCorn(16, 10, 8, goods([BLUEPRINT, 5])),
  forCorn(17, -1, 4, goods([GOLD, 5000])),
];

export const counter = exchangesDuring(THANKSGIVING, exchanges);

const TICKETS = 2;

/**
 * Diamonds go with the 11, 12 or 13 in a row: 60, 300 or 680.
 */
export const packs: readonly FestivalPack[] = [
  surprise(1, '秋收干粮', 'goods/corn.webp', 11, 2, goods([CORN, 20], [DIAMOND, 60])),
  surprise(2, '奶奶的菜谱', 'icons/potionBlue.png', 11, 1, goods([RUNE_DUST, 12], [DIAMOND, 60])),
  surprise(3, '远方来客', 'goods/ticketElite.webp', 12, 1, goods([ELITE_TICKET, 4], [DIAMOND, 300])),
  surprise(4, '一捆好铲子', 'goods/shovel.webp', 12, -1, goods([SHOVEL, 80], [DIAMOND, 300])),
  { id: 21, type: TICKETS, name: '四人小桌', payChannelKey: 11, rewards: goods([TURKEY_TICKET, 8], [DIAMOND, 60]) },
  {
    id: 22,
    type: TICKETS,
    name: '全家围坐',
    payChannelKey: 12,
    rewards: goods([TURKEY_TICKET, 45], [DIAMOND, 300], [SHOVEL, 10]),
  },
  {
    id: 23,
    type: TICKETS,
    name: '全村长桌宴',
    payChannelKey: 13,
    rewards: goods([TURKEY_TICKET, 110], [DIAMOND, 680], [SHOVEL, 30]),
  },
];

export const sales = festivalPacks(packs, TICKETS);

/**
 * Keys must match the names of the packs character for character, so whoever renames a pack
 * changes its key too.
 */
export const texts = {
  秋收干粮: 'Harvest Rations',
  奶奶的菜谱: "Grandma's Recipes",
  远方来客: 'Guests from Afar',
  一捆好铲子: 'A Bundle of Shovels',
  四人小桌: 'A Table for Four',
  全家围坐: 'The Whole Family',
  全村长桌宴: 'The Whole Village',
};
