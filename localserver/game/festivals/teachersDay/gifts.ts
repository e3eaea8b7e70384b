/*
 * Lists the sign-in gifts of Teachers' Day and builds the service that hands them out.
 */
import { BLUEPRINT, DIAMOND, DRILL_WHISTLE, GOLD_CHEST, GOLDEN_TICKET, goods, RATIONS, TAVERN_TICKET } from '../../goods';
import { signInsDuring } from '../../trade/signIns';
import { FEATHER, RUNES, SPELL_BOOK, TEACHERS } from './goods';

const [SUN, MOON, STAR, LEAF] = RUNES;

/**
 * The position gives the day, so an inserted entry moves all later ones. Days 1 to 4 bring one of
 * each rune, together the price of spell 11.
 */
export const days = [
  goods([FEATHER, 5], [SUN, 1]),
  goods([FEATHER, 5], [MOON, 1], [RATIONS, 1]),
  goods([FEATHER, 5], [STAR, 1], [BLUEPRINT, 5]),
  goods([FEATHER, 5], [LEAF, 1], [DRILL_WHISTLE, 1]),
  goods([FEATHER, 8], [GOLD_CHEST, 1]),
  goods([FEATHER, 8], [TAVERN_TICKET, 1]),
  goods([SPELL_BOOK, 1], [GOLDEN_TICKET, 1], [DIAMOND, 60]),
].map((rewardDaily, i) => ({ day: i + 1, rewardDaily }));

export const gifts = signInsDuring(TEACHERS, days);
