export const SPRING = 240;

/** Drive out the beast. */
export const CRACKERS = 504_180;
/** Collected for exchanges: the beast and drums of fireworks have them. */
export const TOKEN = 504_181;
export const DRUM = 504_182;
/** What couplets are made of. */
export const [PAPER, INK, BRUSH] = [504_183, 504_184, 504_185];

/** A look for cities, whose fragments only this festival has. */
export const LANTERN_COURT = 1_030_009;
