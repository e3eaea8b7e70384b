/** Constants of players' cities. */
export const PlayerInfoConfig = {
  /** `outLineDieTimes` of a city that isn't damaged. */
  fanrongdu: 3,
} as const;
