import { Game } from '../Game';

/** A full hour of the servers, by default that at which their day begins, as the player's clock shows it. */
export function localHour(hour = 0): string {
  const { hourStr, minStr } = Game.ModelMgr.ModelTime.getLocalTime(0, hour);
  return `${hourStr}:${minStr}`;
}
