/** What players hang on the tree. Visitors on the map bring some, too. */
export const [BALL, CANDLE, COOKIE] = [504_150, 504_151, 504_152];
/** Pays for wishes. */
export const WISH_STONE = 504_153;
/** Collected for exchanges. */
export const SNOW_STAR = 504_154;
/** Holds fragments of the skin that is advertised. */
export const STAR_BOX = 504_158;
export const SKIN = 1_030_006;

export const [DIAMONDS, RATIONS, TRAINING, BLUEPRINT, TICKET, GOLD_TICKET] = [11, 500_108, 500_203, 504_003, 500_406, 500_407];
