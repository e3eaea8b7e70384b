import { DIAMOND, RATIONS, TAVERN_TICKET } from '../../goods';
import { signInsDuring } from '../../trade/signIns';
import type { FestivalDay } from '../../trade/signIns';
import { CANDLE, COOKIE, GLASS_BALL, SNOW_STAR, STAR_BOX, WINTER_ACTIVITY, WISH_STONE } from './goods';

export const days: readonly FestivalDay[] = [
  [
    { refId: GLASS_BALL, number: 5 },
    { refId: SNOW_STAR, number: 10 },
  ],
  [
    { refId: CANDLE, number: 5 },
    { refId: WISH_STONE, number: 10 },
  ],
  [
    { refId: COOKIE, number: 5 },
    { refId: SNOW_STAR, number: 15 },
    { refId: DIAMOND, number: 30 },
  ],
  [
    { refId: GLASS_BALL, number: 5 },
    { refId: RATIONS, number: 1 },
  ],
  [
    { refId: WISH_STONE, number: 20 },
    { refId: SNOW_STAR, number: 15 },
  ],
  [
    { refId: CANDLE, number: 8 },
    { refId: TAVERN_TICKET, number: 1 },
  ],
  [
    { refId: STAR_BOX, number: 1 },
    { refId: SNOW_STAR, number: 30 },
    { refId: DIAMOND, number: 60 },
  ],
].map((rewardDaily, i) => ({ day: i + 1, rewardDaily }));

export const gifts = signInsDuring(WINTER_ACTIVITY, days);
