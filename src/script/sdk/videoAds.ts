/** What a video earns. The platform chooses its ads by it. */
export enum VideoAdType {
  /** Whatever has no ads of its own. */
  videoAdType_default,
  /** Those who held a plot of land. */
  videoAdType_zbfl,
  /** One more soldier of a new level. */
  videoAdType_lqsb,
  /** Diamonds. */
  videoAdType_mfzs,
  /** A day's sign-in once more. */
  videoAdType_qd,
  /** A repair without loss. */
  videoAdType_zszl,
  /** Gold. */
  videoAdType_wyjb,
  /** Time for the harvester. */
  videoAdType_mlcz,
}

/** How a video ended. Native shells answer with the same numbers. */
export const WATCHED = 100;
export const NO_VIDEO = 404;
export const CLOSED_EARLY = 405;
