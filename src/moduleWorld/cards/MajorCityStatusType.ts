/** How things are with a major city, for the player. */
export enum MajorCityStatusType {
  /** Its guards are coming back. */
  refreshing,
  canAttack,
  occupyingSelf,
  occupyingAlly,
  occupyingEnemy,
}
