import { GEM, SHARD } from '../game/draws/starPrayers';
import { grant } from '../game/goods';
import type { Equip } from '../veteran';

/** Some of his wishes have come true. */
export const equip: Equip = ({ store }) =>
  grant(store, [
    { refId: GEM, number: 12 },
    { refId: SHARD, number: 80 },
  ]);
