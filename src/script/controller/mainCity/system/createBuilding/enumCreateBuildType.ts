/** What is placed, and what pays for it. */
export enum enumCreateBuildType {
  /** A building for gold. */
  normal,
  /** Soldiers of an item. */
  soldierItem,
  /** A decoration for gold. */
  decorate,
  decorateItem,
  /** A relic of an item. */
  baozang,
}
