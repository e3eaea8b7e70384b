import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { goods, held } from '../../goods';
import type { Store } from '../../Store';
import { exchangesDuring } from '../../trade/counters';
import { BLUEPRINT, DIAMONDS, FEATHER, GOLD_TICKET, RATIONS, RUNES, SKIN, SPELL_BOOK, TEACHERS, TICKET, TRAINING } from './goods';

const [SUN, MOON, STAR, LEAF] = RUNES;

const forFeathers = (id: number, times: number, feathers: number, reward: GoodsList) => ({
  id,
  type: 1,
  times,
  consume: goods([FEATHER, feathers]),
  reward,
});

const spell = (id: number, times: number, runes: readonly number[], reward: GoodsList) => ({
  id,
  type: 2,
  times,
  consume: runes.map((refId) => ({ refId, number: 1 })),
  reward,
});

export const exchanges = [
  forFeathers(1, 20, 15, goods([SKIN + 100_000, 4])),
  forFeathers(2, 2, 12, goods([GOLD_TICKET, 1])),
  forFeathers(3, 5, 6, goods([TICKET, 1])),
  forFeathers(4, 5, 4, goods([DIAMONDS, 30])),
  forFeathers(5, 10, 3, goods([BLUEPRINT, 5])),
  spell(11, 3, RUNES, goods([SPELL_BOOK, 1])),
  spell(12, 5, [SUN, MOON, STAR], goods([TICKET, 1])),
  spell(13, 10, [MOON, LEAF], goods([TRAINING, 1])),
  spell(14, 10, [SUN, LEAF], goods([RATIONS, 1])),
  spell(15, 30, [STAR], goods([FEATHER, 1])),
];

export const counter = exchangesDuring(TEACHERS, exchanges);

const isOn = (store: Store): boolean => !!store.get('CmdActivitySimple', String(TEACHERS));
export const waitingForFeathers = (store: Store): number => (isOn(store) ? counter.countWaiting(store, FEATHER) : 0);
export const waitingSpells = (store: Store): number => (isOn(store) ? counter.countWaiting(store, ...RUNES) : 0);

/** Monsters have learned the rune that a player has fewest of. */
export function droppedRunes(store: Store): GoodsList {
  if (!isOn(store)) return [];
  const [rarest] = RUNES.toSorted((a, b) => held(store, a) - held(store, b));
  return goods([rarest!, 1]);
}
