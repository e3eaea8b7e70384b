import { activity, regulars } from '../game/activities/dragonBoat';
import { DAY } from '../game/calendar';
import { now } from '../protocol';
import type { Equip } from '../veteran';

/** For him the festival of the boats never ends, and his own boat is always on its way. */
export const equip: Equip = ({ store }) => {
  const { id, name, type: cmdActivityTypeEnum } = activity;
  const cmdActivityTime = { startTime: now() - DAY, endTime: now() + 10 * DAY };
  store.put('CmdActivitySimple', { id, name, cmdActivityTypeEnum, cmdActivityTime }, id);
  regulars.add(store);
};
