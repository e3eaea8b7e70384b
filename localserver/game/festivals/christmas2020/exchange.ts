import { noteTokens } from '../../leftovers';
import { exchangesDuring } from '../../trade/counters';
import { WINTER_ACTIVITY } from '../../world/visits';
import { BALL, BLUEPRINT, CANDLE, COOKIE, DIAMONDS, GOLD_TICKET, RATIONS, SKIN, SNOW_STAR, TICKET, WISH_STONE } from './goods';

const stars = (number: number) => [{ refId: SNOW_STAR, number }];

export const wares = [
  { id: 1, times: 20, consume: stars(18), reward: [{ refId: SKIN + 100_000, number: 4 }] },
  { id: 2, times: 3, consume: stars(12), reward: [{ refId: GOLD_TICKET, number: 1 }] },
  { id: 3, times: 5, consume: stars(6), reward: [{ refId: TICKET, number: 1 }] },
  { id: 4, times: 5, consume: stars(5), reward: [{ refId: DIAMONDS, number: 30 }] },
  { id: 5, times: 10, consume: stars(3), reward: [{ refId: BLUEPRINT, number: 5 }] },
  { id: 6, times: 1, consume: stars(1), reward: [{ refId: RATIONS, number: 1 }] },
  { id: 7, times: 0, consume: stars(2), reward: [{ refId: WISH_STONE, number: 3 }] },
];

export const counter = exchangesDuring(WINTER_ACTIVITY, wares);
noteTokens(WINTER_ACTIVITY, [BALL, CANDLE, COOKIE, WISH_STONE]);
