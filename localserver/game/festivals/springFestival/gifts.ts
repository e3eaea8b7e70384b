import { goods } from '../../goods';
import { noteTokens } from '../../leftovers';
import { exchangesDuring } from '../../trade/counters';
import { signInsDuring } from '../../trade/signIns';
import {
  BLUEPRINT,
  BRUSH,
  CRACKERS,
  DIAMONDS,
  DRUM,
  GOLD_CHEST,
  GOLD_TICKET,
  INK,
  PAPER,
  RATIONS,
  SKIN,
  SPRING,
  TICKET,
  TOKEN,
} from './goods';

export const days = [
  goods([CRACKERS, 5], [DIAMONDS, 20]),
  goods([CRACKERS, 5], [PAPER, 4]),
  goods([TOKEN, 8], [INK, 4]),
  goods([CRACKERS, 8], [BRUSH, 2]),
  goods([TOKEN, 10], [RATIONS, 2]),
  goods([CRACKERS, 10], [TICKET, 1]),
  goods([DRUM, 1], [TOKEN, 15], [DIAMONDS, 60]),
].map((rewardDaily, i) => ({ day: i + 1, rewardDaily }));

export const gifts = signInsDuring(SPRING, days);

export const wares = [
  { id: 1, times: 20, consume: goods([TOKEN, 20]), reward: goods([SKIN + 100_000, 4]) },
  { id: 2, times: 3, consume: goods([TOKEN, 15]), reward: goods([GOLD_TICKET, 1]) },
  { id: 3, times: 5, consume: goods([TOKEN, 8]), reward: goods([TICKET, 1]) },
  { id: 4, times: 10, consume: goods([TOKEN, 4]), reward: goods([BLUEPRINT, 5]) },
  { id: 5, times: 5, consume: goods([TOKEN, 6]), reward: goods([GOLD_CHEST, 1]) },
  { id: 6, times: 1, consume: goods([TOKEN, 1]), reward: goods([RATIONS, 1]) },
  { id: 7, times: 20, consume: goods([TOKEN, 3]), reward: goods([CRACKERS, 2]) },
];

export const counter = exchangesDuring(SPRING, wares);
noteTokens(SPRING, [PAPER, INK, BRUSH, CRACKERS]);
