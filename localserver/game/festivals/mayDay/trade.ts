import { goods } from '../../goods';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { exchangesDuring } from '../../trade/counters';
import { signInsDuring } from '../../trade/signIns';

export const MAY_DAY = 250;

/** Carnations are collected for exchanges, and are in toolboxes, too. */
export const [CARNATION, TOOLBOX] = [504_190, 504_191];
const [DIAMONDS, GOLD, GOLD_CHEST, RATIONS, TRAINING, BLUEPRINT, TICKET, GOLD_TICKET] = [
  11, 12, 500_106, 500_108, 500_203, 504_003, 500_406, 500_407,
];
/** Whose fragments are in toolboxes. */
const SKIN = 1_030_005;

const days = [
  goods([CARNATION, 5], [DIAMONDS, 20]),
  goods([CARNATION, 5], [RATIONS, 1]),
  goods([CARNATION, 5], [BLUEPRINT, 5]),
  goods([CARNATION, 8], [TRAINING, 1]),
  goods([CARNATION, 8], [GOLD_CHEST, 1]),
  goods([CARNATION, 8], [TICKET, 1]),
  goods([TOOLBOX, 1], [CARNATION, 10], [DIAMONDS, 60]),
].map((rewardDaily, i) => ({ day: i + 1, rewardDaily }));

export const signIns = signInsDuring(MAY_DAY, days);

const forCarnations = (id: number, times: number, price: number, reward: GoodsList) => ({
  id,
  times,
  consume: goods([CARNATION, price]),
  reward,
});

const exchanges = [
  forCarnations(1, 20, 20, goods([SKIN + 100_000, 4])),
  forCarnations(2, 3, 15, goods([GOLD_TICKET, 1])),
  forCarnations(3, 5, 8, goods([TICKET, 1])),
  forCarnations(4, 10, 4, goods([BLUEPRINT, 5])),
  forCarnations(5, 5, 6, goods([GOLD_CHEST, 1])),
  forCarnations(6, 1, 1, goods([RATIONS, 1])),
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
  laborExchange: exchanges,
  laborRecharge: packs,
  laborConfig: [{ key: 'skinId', value: SKIN }],
};
