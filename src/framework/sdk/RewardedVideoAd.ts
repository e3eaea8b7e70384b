import type { HostFailure } from '../hostApi';

/** A place for videos, as hosts of mini games and quick games offer it. Those of vivo may answer calls with nothing. */
export interface RewardedVideoAd {
  onLoad(callback: () => void): void;
  onError(callback: (fault?: HostFailure) => void): void;
  /** Old hosts tell nothing, and close only what has been watched. */
  onClose(callback: (result?: Partial<WechatMinigame.RewardedVideoAdOnCloseListenerResult>) => void): void;
  load(): Promise<unknown> | undefined;
  show(): Promise<unknown> | undefined;
}

/** The part of a host's API that makes them. */
export interface AdHost<Place> {
  createRewardedVideoAd?: (place: Place) => RewardedVideoAd;
}
