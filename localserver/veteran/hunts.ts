import { activity as hunt } from '../game/activities/leagueHunt';
import { DAY } from '../game/calendar';
import { now } from '../protocol';
import type { Equip } from '../veteran';

/** For him the hunt never ends. */
export const equip: Equip = ({ store }) => {
  const cmdActivityTime = { startTime: now() - DAY, endTime: now() + 365 * DAY };
  for (const { id, name, type: cmdActivityTypeEnum } of [hunt])
    store.put('CmdActivitySimple', { id, name, cmdActivityTypeEnum, cmdActivityTime }, id);
};
