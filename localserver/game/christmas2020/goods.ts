/** What players hang on the tree: each is worth so many points. */
export const [BALL, CANDLE, COOKIE] = [504_150, 504_151, 504_152];
/** Pays for wishes. */
export const WISH_STONE = 504_153;
/** Collected for exchanges. */
export const SNOW_STAR = 504_154;
/** Brings what is wished for. */
export const WISHES = [504_155, 504_156, 504_157] as const;
/** Holds fragments of the skin that is advertised. */
export const STAR_BOX = 504_158;
