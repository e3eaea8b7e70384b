export const TEACHERS = 260;

/** Monsters have them; spells consist of them. */
export const RUNES = [504_200, 504_201, 504_202, 504_203] as const;
/** Collected for exchanges. */
export const FEATHER = 504_204;
/** Holds fragments of the skin that is advertised. */
export const SPELL_BOOK = 504_205;

/** A look for cities, whose fragments only this festival has. */
export const BOOK_TOWER = 1_030_012;
