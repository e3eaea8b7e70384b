import { SEED, SHELL } from '../game/summer/beach';
import { grant } from '../game/goods';
import type { Equip } from '../veteran';

/** What is left of last year's summer. */
export const equip: Equip = ({ store }) =>
  grant(store, [
    { refId: SHELL, number: 36 },
    { refId: SEED, number: 3 },
  ]);
