/*
 * Turns the configured hours of the day into the time of the next refresh.
 */
import { Game } from '../../Game';
import { HOUR, midnight, wallClock } from '../../utils/serverCalendar';

/** When behemoths come next, in seconds. */
export function nextRefresh(): number {
  const hours = Game.RefMgr.RefPrimitiveMonsterConfig.setting('refreshNpcDailyHour') ?? [0];
  const now = wallClock().getUTCHours();
  // The hours have to ascend. With [0, 12] at 13 o'clock none is later, so 24 + 0 gives the next
  // midnight.
  return midnight() + (hours.find((hour) => hour > now) ?? 24 + hours[0]!) * HOUR;
}
