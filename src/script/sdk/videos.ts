import { Game } from '../Game';

/** What a video earns. The platform chooses its ads by it. */
export enum VideoAdType {
  /** A day's sign-in once more. */
  videoAdType_qd = 4,
  /** A repair without loss. */
  videoAdType_zszl,
  /** Time for the harvester. */
  videoAdType_mlcz = 7,
}

/** What the host answers when the player has closed it too early. */
const CLOSED_EARLY = 405;

/** False if the player closes it before its end. One that can't be shown counts as watched. */
export const watchVideo = (type: VideoAdType): Promise<boolean> =>
  new Promise((resolve, reject) => {
    const ended = (code?: number): void => resolve(code !== CLOSED_EARLY);
    if (Game.AppSdk.isHaveAd()) Game.AppSdk.showAd(type, null, ended).catch(reject);
    else ended();
  });
