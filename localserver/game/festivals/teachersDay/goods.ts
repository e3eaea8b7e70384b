export const TEACHERS = 260;

/** Monsters have them; spells consist of them. */
export const RUNES = [504_200, 504_201, 504_202, 504_203] as const;
/** Collected for exchanges. */
export const FEATHER = 504_204;
/** Holds fragments of the skin that is advertised. */
export const SPELL_BOOK = 504_205;
export const SKIN = 1_030_006;

export const [DIAMONDS, GOLD_CHEST, RATIONS, TRAINING, BLUEPRINT, TICKET, GOLD_TICKET] = [
  11, 500_106, 500_108, 500_203, 504_003, 500_406, 500_407,
];
