export const DRAGON_BOAT = 3;

export const [RICE, LEAF, DATES, DUMPLING, DATE_DUMPLING, STEAMER] = [504_220, 504_221, 504_222, 504_223, 504_224, 504_225];

/** A look for cities, whose fragments only this festival has. */
export const RIVER_PALACE = 1_030_008;
