export const HALLOWEEN = 7;

/** Ghosts come for pies and leave lanterns; sweets can be exchanged. */
export const [PIE, LANTERN, SWEET, GHOST_CHEST] = [504_170, 504_171, 504_172, 504_173];
