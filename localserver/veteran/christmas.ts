import { activity } from '../game/activities/christmas';
import { DAY } from '../game/calendar';
import { now } from '../protocol';
import type { Equip } from '../veteran';

/** For him it is always Christmas. */
export const equip: Equip = ({ store }) => {
  const { id, name, type: cmdActivityTypeEnum } = activity;
  const cmdActivityTime = { startTime: now() - DAY, endTime: now() + 365 * DAY };
  store.put('CmdActivitySimple', { id, name, cmdActivityTypeEnum, cmdActivityTime }, id);
};
