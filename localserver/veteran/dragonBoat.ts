import { activity, regulars } from '../game/activities/dragonBoat';
import { recordOf } from '../game/contests/boatRecords';
import { DAY } from '../game/calendar';
import { now } from '../protocol';
import type { Equip } from '../veteran';

/** For him the festival of the boats never ends. He has raced before, and his own boat is on its way. */
export const equip: Equip = ({ store }) => {
  const { id, name, type: cmdActivityTypeEnum } = activity;
  const cmdActivityTime = { startTime: now() - 2 * DAY, endTime: now() + 10 * DAY };
  store.put('CmdActivitySimple', { id, name, cmdActivityTypeEnum, cmdActivityTime }, id);
  regulars.add(store);
  Object.assign(recordOf(store), { ended: 4, best: 415, taken: [1] });
};
