/*
 * Defines what May Day gives, swaps and sells. Sign-ins bring carnations, which the exchanges take
 * as their price, and the packs bring toolboxes. The rows that the server acts on are the same
 * objects that `tables` hands to clients, so a changed number reaches both at once.
 */
import { FRAGMENT } from '../../../../src/script/ref/goodsTypes';
import {
  BELLOWS,
  BLUEPRINT,
  DIAMOND,
  DRILL_WHISTLE,
  GOLD,
  GOLD_CHEST,
  goods,
  RATIONS,
  REPAIR_KIT,
  ROSE_PALACE,
  TAVERN_TICKET,
  WHETSTONE,
  WORKBENCH,
} from '../../goods';
import { CARNATION, MAY_DAY, TOOLBOX } from './goods';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { exchangesDuring } from '../../trade/counters';
import { signInsDuring } from '../../trade/signIns';

/**
 * The day comes from the position: index 0 becomes day 1, so moving a row moves its gift. All
 * seven days together bring 49 carnations and a toolbox.
 */
const days = [
  goods([CARNATION, 5], [DIAMOND, 20]),
  goods([CARNATION, 5], [RATIONS, 1]),
  goods([CARNATION, 5], [BLUEPRINT, 5]),
  goods([CARNATION, 8], [DRILL_WHISTLE, 1]),
  goods([CARNATION, 8], [GOLD_CHEST, 1]),
  goods([CARNATION, 8], [TAVERN_TICKET, 1]),
  goods([TOOLBOX, 1], [CARNATION, 10], [DIAMOND, 60]),
].map((rewardDaily, i) => ({ day: i + 1, rewardDaily }));

export const signIns = signInsDuring(MAY_DAY, days);

const forCarnations = (id: number, times: number, price: number, reward: GoodsList) => ({
  id,
  times,
  consume: goods([CARNATION, price]),
  reward,
});

/**
 * Arguments are id, times, price, reward. Row 1 taken all 20 times costs 400 carnations and brings
 * 80 fragments.
 */
const exchanges = [
  forCarnations(1, 20, 20, goods([ROSE_PALACE + FRAGMENT, 4])),
  forCarnations(2, 3, 15, goods([WORKBENCH, 1])),
  forCarnations(3, 5, 8, goods([BELLOWS, 1])),
  forCarnations(4, 10, 4, goods([WHETSTONE, 5])),
  forCarnations(5, 5, 6, goods([GOLD_CHEST, 1])),
  forCarnations(6, 1, 1, goods([REPAIR_KIT, 1])),
  forCarnations(7, 20, 2, goods([GOLD, 5000])),
];

export const counter = exchangesDuring(MAY_DAY, exchanges);

const toolboxes = (id: number, payChannelKey: number, number: number) => ({
  id,
  payChannelKey,
  rewards: goods([TOOLBOX, number]),
});

export const packs = [toolboxes(1, 11, 1), toolboxes(2, 12, 6), toolboxes(3, 13, 15)];

export const tables = {
  laborSign: days,
  laborExchangeLimit: exchanges,
  laborRecharge: packs,
  laborConfig: [{ key: 'skinId', value: ROSE_PALACE }],
};
