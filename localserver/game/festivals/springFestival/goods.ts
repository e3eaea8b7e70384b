export const SPRING = 240;

/** Drive out the beast. */
export const CRACKERS = 504_180;
/** Collected for exchanges: the beast and drums of fireworks have them. */
export const TOKEN = 504_181;
export const DRUM = 504_182;
/** What couplets are made of. */
export const [PAPER, INK, BRUSH] = [504_183, 504_184, 504_185];
export const SKIN = 1_030_005;

export const [DIAMONDS, GOLD_CHEST, RATIONS, BLUEPRINT, TICKET, GOLD_TICKET] = [11, 500_106, 500_108, 504_003, 500_406, 500_407];
