export enum MainCityRunningType {
  default,
  /** A tap waits for the worker of what it hit, in this frame only. */
  selectClick,
}
