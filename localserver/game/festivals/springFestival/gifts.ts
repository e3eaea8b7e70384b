/*
 * Defines the sign-in gifts and the token exchanges of the Spring Festival. Both lists also go to
 * clients as tables.
 */
import { FRAGMENT } from '../../../../src/script/ref/goodsTypes';
import { BOUQUET, CAMP_PERMIT, DIAMOND, EPIC_WILD_FRAGMENT, GOLD_CHEST, goods, RATIONS, ROSE, TAVERN_TICKET } from '../../goods';
import { BRUSH, CRACKERS, DRUM, INK, LANTERN_COURT, PAPER, SPRING, TOKEN } from './goods';
import { noteTokens } from '../../leftovers';
import { exchangesDuring } from '../../trade/counters';
import { signInsDuring } from '../../trade/signIns';

/**
 * Position gives the day, from 1. Days 3, 5 and 7 bring 33 tokens in all.
 */
export const days = [
  goods([CRACKERS, 5], [DIAMOND, 20]),
  goods([CRACKERS, 5], [PAPER, 4]),
  goods([TOKEN, 8], [INK, 4]),
  goods([CRACKERS, 8], [BRUSH, 2]),
  goods([TOKEN, 10], [RATIONS, 2]),
  goods([CRACKERS, 10], [TAVERN_TICKET, 1]),
  goods([DRUM, 1], [TOKEN, 15], [DIAMOND, 60]),
].map((rewardDaily, i) => ({ day: i + 1, rewardDaily }));

export const gifts = signInsDuring(SPRING, days);

/**
 * Tokens pay for every ware. Taking row 1 all 20 times costs 400 tokens for 80 fragments, and row
 * 7 turns tokens back into crackers for the beast.
 */
export const wares = [
  { id: 1, times: 20, consume: goods([TOKEN, 20]), reward: goods([LANTERN_COURT + FRAGMENT, 4]) },
  { id: 2, times: 3, consume: goods([TOKEN, 15]), reward: goods([CAMP_PERMIT, 1]) },
  { id: 3, times: 5, consume: goods([TOKEN, 8]), reward: goods([BOUQUET, 1]) },
  { id: 4, times: 10, consume: goods([TOKEN, 4]), reward: goods([EPIC_WILD_FRAGMENT, 2]) },
  { id: 5, times: 5, consume: goods([TOKEN, 6]), reward: goods([GOLD_CHEST, 1]) },
  { id: 6, times: 1, consume: goods([TOKEN, 1]), reward: goods([ROSE, 3]) },
  { id: 7, times: 20, consume: goods([TOKEN, 3]), reward: goods([CRACKERS, 2]) },
];

export const counter = exchangesDuring(SPRING, wares);
// Runs once, when the module loads. None of these four is the price of a ware; tokens, which are,
// aren't named here.
noteTokens(SPRING, [PAPER, INK, BRUSH, CRACKERS]);
