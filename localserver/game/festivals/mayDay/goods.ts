export const MAY_DAY = 250;

/** Carnations are collected for exchanges, and are in toolboxes, too. */
export const [CARNATION, TOOLBOX] = [504_190, 504_191];
