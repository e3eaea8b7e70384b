/*
 * Defines what New Year gives, swaps and sells. Gifts and sign-ins bring sparklers, lanterns and a
 * crate, which two counters and the packs build on. Sign-ins, counter and shop are made from the
 * same rows that `tables` shows to clients, so prices and limits have one source. Packs carry
 * Chinese names, and `texts` holds their English ones.
 */
import { FRAGMENT } from '../../../../src/script/ref/goodsTypes';
import {
  BLUEPRINT,
  DIAMOND,
  DRILL_WHISTLE,
  GOLD,
  GOLD_CHEST,
  GOLDEN_TICKET,
  goods,
  MARCHING_ORDERS,
  RATIONS,
  REPAIR_KIT,
  SCHOLARS_CHEST,
  STUDY_LAMP,
  TAVERN_TICKET,
} from '../../goods';
import type { Store } from '../../Store';
import { exchangesDuring } from '../../trade/counters';
import { festivalPacks, surprise } from '../../trade/festivalPacks';
import type { FestivalPack } from '../../trade/festivalPacks';
import { signInsDuring } from '../../trade/signIns';

export const NEW_YEAR = 2;

/** Collected for the two counters, and what holds sparklers. */
const [SPARKLER, LANTERN, CRATE] = [504_160, 504_161, 504_162];

// ---- Gifts ----

/** Gifts for time in the game, in seconds of a day. */
export const packets = [
  { id: 1, time: 2 * 60, reward: goods([GOLD, 2000], [LANTERN, 1]) },
  { id: 2, time: 10 * 60, reward: goods([DIAMOND, 10], [LANTERN, 1]) },
  { id: 3, time: 30 * 60, reward: goods([GOLD_CHEST, 1], [LANTERN, 2]) },
  { id: 4, time: 60 * 60, reward: goods([TAVERN_TICKET, 1], [LANTERN, 3]) },
];

/**
 * Sparklers and lanterns take turns until day 6, 18 and 11 in all, and day 7 has a crate instead.
 * Days are numbered by position, from 1.
 */
const days = [
  goods([SPARKLER, 5], [DIAMOND, 20]),
  goods([LANTERN, 3], [RATIONS, 1]),
  goods([SPARKLER, 5], [BLUEPRINT, 5]),
  goods([LANTERN, 3], [GOLD_CHEST, 1]),
  goods([SPARKLER, 8], [DRILL_WHISTLE, 1]),
  goods([LANTERN, 5], [TAVERN_TICKET, 1]),
  goods([CRATE, 1], [GOLDEN_TICKET, 1], [DIAMOND, 60]),
].map((rewardDaily, i) => ({ day: i + 1, rewardDaily }));

export const signIns = signInsDuring(NEW_YEAR, days);

// ---- Exchanges ----

/** A look for cities, whose fragments only this festival has. */
const ROCKET_KEEP = 1_030_015;

/** Sparklers and lanterns have a counter each. */
const forSparklers = (number: number) => ({ type: 1, consume: goods([SPARKLER, number]) });
/**
 * Spread into a row, this sets the counter and the price together, so a row of type 2 can't ask
 * for sparklers by mistake.
 */
const forLanterns = (number: number) => ({ type: 2, consume: goods([LANTERN, number]) });

/**
 * Ids 1 to 5 belong to sparklers, 11 to 15 to lanterns. Row 5 links the counters: two sparklers
 * become one lantern, so the 25 lanterns of row 11 correspond to 50 sparklers. No row leads back.
 */
const exchanges = [
  { id: 1, times: 20, ...forSparklers(20), reward: goods([ROCKET_KEEP + FRAGMENT, 4]) },
  { id: 2, times: 3, ...forSparklers(12), reward: goods([GOLDEN_TICKET, 1]) },
  { id: 3, times: 5, ...forSparklers(6), reward: goods([SCHOLARS_CHEST, 1]) },
  { id: 4, times: 10, ...forSparklers(3), reward: goods([REPAIR_KIT, 1]) },
  { id: 5, times: -1, ...forSparklers(2), reward: goods([LANTERN, 1]) },
  { id: 11, times: 1, ...forLanterns(25), reward: goods([CRATE, 1]) },
  { id: 12, times: 2, ...forLanterns(15), reward: goods([MARCHING_ORDERS, 1]) },
  { id: 13, times: 5, ...forLanterns(5), reward: goods([DIAMOND, 30]) },
  { id: 14, times: 10, ...forLanterns(3), reward: goods([RATIONS, 1]) },
  { id: 15, times: 0, ...forLanterns(2), reward: goods([GOLD, 5000]) },
];

export const counter = exchangesDuring(NEW_YEAR, exchanges);
/**
 * Answers a number, not a boolean: what the counter finds waiting for lanterns alone.
 */
export const hasLanterns = (store: Store): number => counter.countWaiting(store, LANTERN);

// ---- Packs ----

/** Whoever has bought crates gets more with each surprise. */
const CRATES = 2;

/**
 * The type is what sets these packs apart from surprises, and the shop below is told the same one.
 */
const crates = (id: number, name: string, payChannelKey: number, number: number): FestivalPack => ({
  id,
  type: CRATES,
  name,
  icon: 'goods/fireworkCrate.webp',
  payChannelKey,
  limitTimes: -1,
  rewards: goods([CRATE, number]),
});

/**
 * Several packs share a `payChannelKey`, 11 for instance, so only the id tells them apart. Each
 * name must also be a key of `texts`.
 */
const packs = [
  surprise(1, '守岁点心', 'icons/energy.png', 11, 2, goods([RATIONS, 4], [DIAMOND, 60])),
  surprise(2, '新年计划', 'icons/speedUpResearch.png', 11, 1, goods([STUDY_LAMP, 2], [DIAMOND, 60])),
  surprise(3, '辞旧迎新', 'icons/ticketGold.png', 12, 1, goods([GOLDEN_TICKET, 6], [DIAMOND, 300])),
  surprise(4, '满天烟火', 'goods/sparkler.webp', 12, -1, goods([SPARKLER, 40], [DIAMOND, 300])),
  crates(11, '一只烟花箱', 11, 1),
  crates(12, '六只烟花箱', 12, 6),
  crates(13, '十五只烟花箱', 13, 15),
];

export const shop = festivalPacks(packs, CRATES);

/**
 * These are the very arrays used above, not copies, so changing a row at run time would change the
 * server's rules as well.
 */
export const tables = {
  newYear2021RedPacket: packets,
  newYear2021Sign: days,
  newYear2021Exchange: exchanges,
  newYear2021Recharge: packs,
  newYear2021Config: [
    { key: 'skinId', value: ROCKET_KEEP },
    { key: 'privilegeRefId', value: 2 },
  ],
};

/**
 * Keys repeat the names of the packs character by character. A renamed pack needs its key renamed,
 * too.
 */
export const texts: Readonly<Record<string, string>> = {
  守岁点心: 'Midnight Snack',
  新年计划: 'Good Resolutions',
  辞旧迎新: 'New Faces',
  满天烟火: 'A Sky of Sparks',
  一只烟花箱: 'One Crate',
  六只烟花箱: 'Six Crates',
  十五只烟花箱: 'Fifteen Crates',
};
