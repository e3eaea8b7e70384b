import { FW } from '../../framework/FW';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import type { Answer, Data, RequestName } from '../net/messages';
import { insist } from '../stay/insist';
import { watchDeparture } from '../stay/leaving';
import { CLOSED_EARLY, NO_VIDEO, VideoAdType } from './videoAds';

export { VideoAdType };

const showVideo = (type: VideoAdType): Promise<number | undefined> =>
  new Promise((resolve, reject) => {
    if (Game.AppSdk.isHaveAd()) {
      Game.AppSdk.showAd(type, null, resolve).catch(reject);
      return;
    }
    resolve(NO_VIDEO);
    Game.dispatchEvent(EventCenterEventType.AdFinish);
  });

/** False if the player closes it before its end. One that can't be shown counts as watched. */
export const watchVideo = async (type: VideoAdType): Promise<boolean> => (await showVideo(type)) !== CLOSED_EARLY;

interface Earned<N extends RequestName> {
  readonly answer: Answer<N>;
  /** False if there was no video to be shown. */
  readonly isWatched: boolean;
}

/** Shows a video and claims what it earns. Nothing is claimed for a player who has left meanwhile. */
export async function earnByVideo<N extends RequestName>(
  type: VideoAdType,
  name: N,
  data: Data<N>,
  beforeClaim?: () => unknown,
): Promise<Earned<N> | undefined> {
  const isLeft = watchDeparture();
  const end = await showVideo(type);
  if (isLeft()) return undefined;
  if (end === CLOSED_EARLY) {
    Game.showTip(FW.G_W('您未成功观看视频，无法获得奖励'));
    return undefined;
  }
  const answer = await insist(name, data, beforeClaim);
  return answer && { answer, isWatched: end !== NO_VIDEO };
}
