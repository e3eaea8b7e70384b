import { activity } from '../game/activities/firecrackers';
import { DAY } from '../game/calendar';
import { now } from '../protocol';
import type { Equip } from '../veteran';

/** For him the year always begins. */
export const equip: Equip = ({ store }) => {
  const { id, name, type: cmdActivityTypeEnum } = activity;
  const cmdActivityTime = { startTime: now() - DAY, endTime: now() + 10 * DAY };
  const tlCmdActivityTime = [{ ...cmdActivityTime, endTime: now() + 9 * DAY }];
  store.put('CmdActivitySimple', { id, name, cmdActivityTypeEnum, cmdActivityTime, tlCmdActivityTime }, id);
};
