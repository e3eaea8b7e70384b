export enum WorldRunningType {
  default,
  /** The player has tapped something in this frame. */
  selectClick,
}
