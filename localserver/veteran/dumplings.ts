import { DATES, DUMPLING, LEAF, RICE, signIns } from '../game/festivals/dragonBoat/dumplings/kitchen';
import { grant } from '../game/goods';
import type { Equip } from '../veteran';

/** What he has gathered for the festival's kitchen. */
export const equip: Equip = ({ store }) => {
  signIns.recall(store, 3, [1]);
  grant(store, [
    { refId: RICE, number: 14 },
    { refId: LEAF, number: 9 },
    { refId: DATES, number: 3 },
    { refId: DUMPLING, number: 6 },
  ]);
};
