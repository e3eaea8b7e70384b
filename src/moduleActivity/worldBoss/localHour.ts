import { Game } from '../../script/Game';

/** A full hour of the servers, as the player's clock shows it. */
export function localHour(hour: number): string {
  const { hourStr, minStr } = Game.ModelMgr.ModelTime.getLocalTime(0, hour);
  return `${hourStr}:${minStr}`;
}
