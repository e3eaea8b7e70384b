import { COMPASS, TRUNK } from '../game/trade/explorers';
import { grant } from '../game/goods';
import type { Equip } from '../veteran';

/** He has been far away. */
export const equip: Equip = ({ store }) =>
  grant(store, [
    { refId: COMPASS, number: 30 },
    { refId: TRUNK, number: 2 },
  ]);
