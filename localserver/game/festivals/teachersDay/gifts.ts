import { goods } from '../../goods';
import { signInsDuring } from '../../trade/signIns';
import {
  BLUEPRINT,
  DIAMONDS,
  FEATHER,
  GOLD_CHEST,
  GOLD_TICKET,
  RATIONS,
  RUNES,
  SPELL_BOOK,
  TEACHERS,
  TICKET,
  TRAINING,
} from './goods';

const [SUN, MOON, STAR, LEAF] = RUNES;

export const days = [
  goods([FEATHER, 5], [SUN, 1]),
  goods([FEATHER, 5], [MOON, 1], [RATIONS, 1]),
  goods([FEATHER, 5], [STAR, 1], [BLUEPRINT, 5]),
  goods([FEATHER, 5], [LEAF, 1], [TRAINING, 1]),
  goods([FEATHER, 8], [GOLD_CHEST, 1]),
  goods([FEATHER, 8], [TICKET, 1]),
  goods([SPELL_BOOK, 1], [GOLD_TICKET, 1], [DIAMONDS, 60]),
].map((rewardDaily, i) => ({ day: i + 1, rewardDaily }));

export const gifts = signInsDuring(TEACHERS, days);
