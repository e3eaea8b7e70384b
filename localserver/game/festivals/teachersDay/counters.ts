/*
 * Defines what feathers and runes can be exchanged for, and which rune monsters drop. Both kinds
 * of offer share one counter, but two functions ask it separately, one with feathers and one with
 * runes, so that each can have its own reminder.
 */
import { FRAGMENT } from '../../../../src/script/ref/goodsTypes';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { DIAMOND, DRILL_WHISTLE, goods, held, LIBRARY_TICKET, RATIONS, RUNE_DUST, STUDY_LAMP, TAVERN_TICKET } from '../../goods';
import { BOOK_TOWER, FEATHER, RUNES, SPELL_BOOK, TEACHERS } from './goods';
import type { Store } from '../../Store';
import { exchangesDuring } from '../../trade/counters';

const [SUN, MOON, STAR, LEAF] = RUNES;

const forFeathers = (id: number, times: number, feathers: number, reward: GoodsList) => ({
  id,
  type: 1,
  times,
  consume: goods([FEATHER, feathers]),
  reward,
});

/**
 * Takes one of each rune listed: spell 13 costs one MOON and one LEAF.
 */
const spell = (id: number, times: number, runes: readonly number[], reward: GoodsList) => ({
  id,
  type: 2,
  times,
  consume: runes.map((refId) => ({ refId, number: 1 })),
  reward,
});

export const exchanges = [
  forFeathers(1, 20, 15, goods([BOOK_TOWER + FRAGMENT, 4])),
  forFeathers(2, 2, 12, goods([LIBRARY_TICKET, 2])),
  forFeathers(3, 5, 6, goods([STUDY_LAMP, 1])),
  forFeathers(4, 5, 4, goods([DIAMOND, 30])),
  forFeathers(5, 10, 3, goods([RUNE_DUST, 4])),
  spell(11, 3, RUNES, goods([SPELL_BOOK, 1])),
  spell(12, 5, [SUN, MOON, STAR], goods([TAVERN_TICKET, 1])),
  spell(13, 10, [MOON, LEAF], goods([DRILL_WHISTLE, 1])),
  spell(14, 10, [SUN, LEAF], goods([RATIONS, 1])),
  spell(15, 30, [STAR], goods([FEATHER, 1])),
];

export const counter = exchangesDuring(TEACHERS, exchanges);

export const waitingForFeathers = (store: Store): number => counter.countWaiting(store, FEATHER);
export const waitingSpells = (store: Store): number => counter.countWaiting(store, ...RUNES);

/** Monsters have learned the rune that a player has fewest of. */
export function dropped(store: Store): GoodsList {
  // toSorted copies, so RUNES keeps its order. The sort is stable, so ties go to the earlier rune:
  // with 3, 1, 1 and 2 held, MOON drops, and with none held, SUN.
  const [rarest] = RUNES.toSorted((a, b) => held(store, a) - held(store, b));
  return goods([rarest!, 1]);
}
