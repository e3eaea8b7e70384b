import { activity as raid } from '../game/activities/dragonRaid';
import { activity as hunt } from '../game/activities/leagueHunt';
import { activity as luckyBeast } from '../game/activities/luckyBeast';
import { DAY } from '../game/calendar';
import { now } from '../protocol';
import type { Equip } from '../veteran';

/** For him none of these ever ends. */
export const equip: Equip = ({ store }) => {
  const cmdActivityTime = { startTime: now() - DAY, endTime: now() + 10 * DAY };
  for (const { id, name, type: cmdActivityTypeEnum } of [hunt, raid, luckyBeast])
    store.put('CmdActivitySimple', { id, name, cmdActivityTypeEnum, cmdActivityTime }, id);
};
