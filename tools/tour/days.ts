import { DAY, HOUR, midnight } from '../../localserver/game/calendar';
import { moveClock, now } from '../../localserver/protocol';

/** The tour takes place in one week, so that all dates show the same: it begins on this Monday, counted since 1970. */
const MONDAY = Date.UTC(2027, 0, 4) / 1000 / DAY;
/** At which nothing begins or ends. */
const TIME = 15 * HOUR;

// From 1, Monday
const USUAL = 3;
/** By feature, where that day lacks some of it. */
const OTHERS: Readonly<Record<string, number>> = { startWelfare: 1, luckyTreasure: 5, springFestival: 5 };

/** All on which there is something to see, the busiest first. */
export const WEEKDAYS: readonly number[] = [USUAL, ...new Set(Object.values(OTHERS))];

/** On which a screen or a feature is there. */
export const weekdayFor = (name: string): number => OTHERS[name.split('/')[0]!] ?? USUAL;

/** Moves the clock of all local servers of this process. */
export const goTo = (weekday: number): unknown => moveClock(midnight(MONDAY + weekday - 1) + TIME - now());
