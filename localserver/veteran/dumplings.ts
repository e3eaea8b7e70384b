/*
 * Recalls the veteran's sign-ins for the dumplings and grants him ingredients along with some
 * finished dumplings, so that both kinds of goods are at hand.
 */
import { signIns } from '../game/festivals/dragonBoat/dumplings/trade';
import { grant } from '../game/goods';
import type { Equip } from '../veteran';
import { DATES, DUMPLING, LEAF, RICE } from '../game/festivals/dragonBoat/goods';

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
