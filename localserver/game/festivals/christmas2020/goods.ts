export const WINTER_ACTIVITY = 5;

/** What players hang on the tree. Visitors on the map bring some, too. */
export const [GLASS_BALL, CANDLE, COOKIE] = [504_150, 504_151, 504_152];
/** Pays for wishes. */
export const WISH_STONE = 504_153;
/** Collected for exchanges. */
export const SNOW_STAR = 504_154;
/** Holds fragments of the skin that is advertised. */
export const STAR_BOX = 504_158;

/** A look for cities, whose fragments only this festival has. */
export const STAR_LODGE = 1_030_014;
