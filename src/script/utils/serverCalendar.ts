import { Game } from '../Game';

// Seconds
export const HOUR = 3600;
export const DAY = 24 * HOUR;

const zone = (): number => Game.ModelMgr.ModelTime.serverTimeZone * HOUR;

/** The server's time in seconds; 0 while there is no server. */
export const serverNow = (): number => Game.ModelMgr.ModelTime.serverTime ?? 0;

/** What the server's clock shows at a time, in the UTC fields of the date: those of the device have another zone. */
export const wallClock = (seconds = serverNow()): Date => new Date((seconds + zone()) * 1000);

/** When the server's calendar day of a time has begun. */
export const midnight = (seconds = serverNow()): number => Math.floor((seconds + zone()) / DAY) * DAY - zone();

/** When the server's clock shows a full hour the next time. */
export function nextHour(hour: number): number {
  const today = midnight() + hour * HOUR;
  return today > serverNow() ? today : today + DAY;
}

export const isToday = (seconds: number): boolean => midnight(seconds) === midnight();

/** From 1, Monday, to 7, Sunday. */
export const weekday = (seconds = serverNow()): number => wallClock(seconds).getUTCDay() || 7;

/** Today as it is saved where only the last day counts: months begin with 0, and nothing stands between month and day. */
export function dayMark(): string {
  const date = wallClock();
  return `${date.getUTCMonth()}${date.getUTCDate()}`;
}

/** Saved in place of a day. */
export const NO_DAY = '-1-1';
