// Seconds
export const HOUR = 3600;
export const DAY = 24 * HOUR;

/** Hours by which the clocks of the servers are ahead of Greenwich. */
export const UTC = 8;
const ZONE = UTC * HOUR;

/** Number of the day of a time in seconds, counted since 1970. Days of the game begin some hours after those of the calendar. */
export const dayOf = (seconds: number, beginsAt = 0): number => Math.floor((seconds + ZONE - beginsAt * HOUR) / DAY);

/** When a day of the calendar begins, in seconds. */
export const midnight = (day: number): number => day * DAY - ZONE;

/** Of the first Monday since 1970. */
const MONDAY = 4;

/** Number of the Monday with which the week of a day has begun. */
export const mondayOf = (day: number): number => day - ((day - MONDAY) % 7);

/** Of the servers' clocks. */
export const hourOf = (seconds: number): number => Math.floor(((seconds + ZONE) % DAY) / HOUR);

/** From 1, Monday, to 7, Sunday. */
export const weekdayOf = (day: number): number => day - mondayOf(day) + 1;
