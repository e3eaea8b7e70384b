import { keepOn } from '../game/activities';
import { activity, regulars } from '../game/festivals/dragonBoat/activity';
import { recordOf } from '../game/festivals/dragonBoat/boatRecords';
import type { Equip } from '../veteran';

/** For him the festival of the boats never ends. He has raced before, and his own boat is on its way. */
export const equip: Equip = ({ store }) => {
  keepOn(store, activity);
  regulars.add(store);
  Object.assign(recordOf(store), { ended: 4, best: 415, taken: [1] });
};
