import { daily } from '../daily';

/** How often a player has helped others against something today, by its type on the map. */
export const helpsToday = daily(() => new Map<number, number>());
