/*
 * Puts a fixed stock of festival goods into the store, one CmdItem row for each, keyed by its
 * refId.
 */
import { FEATHER, RUNES } from '../game/festivals/teachersDay/goods';
import type { Equip } from '../veteran';

const [SUN, MOON, STAR] = RUNES;

/** What is left of the last festival. */
const OWNED = [
  [FEATHER, 21],
  [SUN, 2],
  [MOON, 1],
  [STAR, 3],
] as const;

export const equip: Equip = ({ store }) => {
  for (const [refId, number] of OWNED) store.put('CmdItem', { refId, number }, refId);
};
