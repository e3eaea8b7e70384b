/** Section that leads to a building of a kind. */
export const TO_BUILDING = 100_005;
