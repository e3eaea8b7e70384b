import { signInsDuring } from '../../trade/signIns';
import type { FestivalDay } from '../../trade/signIns';
import { WINTER_ACTIVITY } from '../../world/visits';
import { BALL, CANDLE, COOKIE, SNOW_STAR, STAR_BOX, WISH_STONE } from './goods';

export const days: readonly FestivalDay[] = [
  [
    { refId: BALL, number: 5 },
    { refId: SNOW_STAR, number: 10 },
  ],
  [
    { refId: CANDLE, number: 5 },
    { refId: WISH_STONE, number: 10 },
  ],
  [
    { refId: COOKIE, number: 5 },
    { refId: SNOW_STAR, number: 15 },
    { refId: 11, number: 30 },
  ],
  [
    { refId: BALL, number: 5 },
    { refId: 500_108, number: 1 },
  ],
  [
    { refId: WISH_STONE, number: 20 },
    { refId: SNOW_STAR, number: 15 },
  ],
  [
    { refId: CANDLE, number: 8 },
    { refId: 500_406, number: 1 },
  ],
  [
    { refId: STAR_BOX, number: 1 },
    { refId: SNOW_STAR, number: 30 },
    { refId: 11, number: 60 },
  ],
].map((rewardDaily, i) => ({ day: i + 1, rewardDaily }));

export const gifts = signInsDuring(WINTER_ACTIVITY, days);
