export const SUMMER = 270;

export const [SEED, SHELL, BASKET] = [504_210, 504_211, 504_212];

/** A look for cities, whose fragments only this festival has. */
export const SANDCASTLE = 1_030_011;
