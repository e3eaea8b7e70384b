import { FRAGMENT } from '../../../../src/script/ref/goodsTypes';
import { BOUQUET, DIAMOND, ELITE_TICKET, PARK_BOX, ROSE } from '../../goods';
import { CANDLE, COOKIE, GLASS_BALL, SNOW_STAR, STAR_LODGE, WINTER_ACTIVITY, WISH_STONE } from './goods';
import { noteTokens } from '../../leftovers';
import { exchangesDuring } from '../../trade/counters';

const stars = (number: number) => [{ refId: SNOW_STAR, number }];

export const wares = [
  { id: 1, times: 20, consume: stars(18), reward: [{ refId: STAR_LODGE + FRAGMENT, number: 4 }] },
  { id: 2, times: 3, consume: stars(18), reward: [{ refId: ELITE_TICKET, number: 1 }] },
  { id: 3, times: 5, consume: stars(6), reward: [{ refId: PARK_BOX, number: 1 }] },
  { id: 4, times: 5, consume: stars(5), reward: [{ refId: DIAMOND, number: 30 }] },
  { id: 5, times: 10, consume: stars(3), reward: [{ refId: ROSE, number: 2 }] },
  { id: 6, times: 1, consume: stars(1), reward: [{ refId: BOUQUET, number: 1 }] },
  { id: 7, times: -1, consume: stars(2), reward: [{ refId: WISH_STONE, number: 3 }] },
];

export const counter = exchangesDuring(WINTER_ACTIVITY, wares);
noteTokens(WINTER_ACTIVITY, [GLASS_BALL, CANDLE, COOKIE, WISH_STONE]);
