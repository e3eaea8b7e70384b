/** What a battle is fought for, or where its report comes from. */
export enum BattleType {
  test = 0,
  /** A plot of land. */
  mass = 1,
  /** Played from reports: of the world, towers, trials and expeditions. */
  world = 2,
  /** Against another player, for practice. */
  exercise = 3,
}
