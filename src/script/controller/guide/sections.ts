/** Section that leads to a building of a kind. */
export const TO_BUILDING = 100_005;
/** Sections that show two of a kind, or where to get another one. */
export const MERGE_BUILDINGS = 100_006;
export const MERGE_SOLDIERS = 100_007;
