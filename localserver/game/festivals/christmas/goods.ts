export const CHRISTMAS = 12;

export const [CANDY_CANE, WINTER_BOX] = [504_159, 504_049];

/** A look for cities, whose fragments only this festival has. */
export const GINGERBREAD_HOUSE = 1_030_013;
