// An army has some sites at first, and one more for every few levels of the player
const SITES = 3;
const MOST_SITES = 9;
const LEVELS = 4;
const FIRST_LEVEL = 5;

export const sitesFor = (level: number): number =>
  Math.min(MOST_SITES, SITES + Math.max(0, Math.floor((level - FIRST_LEVEL) / LEVELS)));

/** Soldiers that a site takes, all of one kind. Research adds some. */
export const CAPACITY = 5;
