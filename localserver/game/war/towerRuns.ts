import type { CmdActivityTime } from '../../../src/netProto/messages';
import { now } from '../../protocol';
import { settingsIn } from '../../tables';
import { DAY, dayOf, HOUR, midnight, mondayOf } from '../calendar';

const { hour, week } = settingsIn<{ week: number; hour: number }>('launchTownConfig');

/** What developers have begun, whatever the day. */
let begun: CmdActivityTime | undefined;

/** The last one of those that come every week. */
function weekly(): CmdActivityTime {
  const thisWeek = midnight(mondayOf(dayOf(now())) + week - 1) + hour * HOUR;
  const startTime = thisWeek > now() ? thisWeek - 7 * DAY : thisWeek;
  return { startTime, endTime: startTime + HOUR };
}

/** The war for the launch towers that lasts, or the last one. */
export function lastTowerWar(): CmdActivityTime {
  const last = weekly();
  return begun && begun.startTime >= last.startTime ? begun : last;
}

export const isTowerWar = (): boolean => lastTowerWar().endTime > now();
export const nextTowerWar = (): number => weekly().startTime + 7 * DAY;

/** Begins one that lasts for an hour, or ends the one that lasts. */
export function switchTowerWar(isOn: boolean): void {
  if (isOn === isTowerWar()) return;
  begun = isOn ? { startTime: now(), endTime: now() + HOUR } : { startTime: lastTowerWar().startTime, endTime: now() };
}
