import { settled } from '../../framework/base/result';
import { FW } from '../../framework/FW';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import type { Answer, Data, RequestName } from '../net/messages';
import { insist } from '../stay/insist';
import { watchDeparture } from '../stay/leaving';
import { CLOSED_EARLY, NO_VIDEO, VideoAdType } from './videoAds';

export { VideoAdType };

/** Free diamonds take any ad of the shell, also on channels that have none for the rest. */
const hasVideo = (type: VideoAdType): boolean =>
  Game.AppSdk.isHaveAd() ||
  (type === VideoAdType.videoAdType_mfzs && !!Game.AppSdk.sdkType && Number(FW.SdkConfig.nativeDeviceData?.isHaveAd) === 1);

/** A platform that has found no video for long tells first of an early end, and then of one that was watched after all. */
const showVideo = (type: VideoAdType, watchedLate: () => unknown): Promise<number | undefined> =>
  new Promise((resolve, reject) => {
    if (!hasVideo(type)) {
      resolve(NO_VIDEO);
      Game.dispatchEvent(EventCenterEventType.AdFinish);
      return;
    }
    let last: number | undefined;
    const end = (code?: number): void => {
      // Shells have codes of their own for one that was watched
      if (last === CLOSED_EARLY && code !== CLOSED_EARLY && code !== NO_VIDEO) void settled(watchedLate);
      last = code;
      resolve(code);
    };
    Game.AppSdk.showAd(type, null, end).catch(reject);
  });

/**
 * False if the player closes it before its end, or if none comes for long; one that he watches after that has work of its own.
 * One that can't be shown counts as watched.
 */
export const watchVideo = async (type: VideoAdType, watchedLate: () => unknown): Promise<boolean> =>
  (await showVideo(type, watchedLate)) !== CLOSED_EARLY;

interface Earned<N extends RequestName> {
  readonly answer: Answer<N>;
  /** False if there was no video to be shown. */
  readonly isWatched: boolean;
}

/** Shows a video, claims what it earns and hands that on. Nothing is claimed for a player who has left meanwhile. */
export async function earnByVideo<N extends RequestName>(
  type: VideoAdType,
  name: N,
  data: Data<N>,
  take: (earned: Earned<N>) => unknown,
  beforeClaim?: () => unknown,
): Promise<void> {
  const isLeft = watchDeparture();
  const claim = async (isWatched: boolean): Promise<void> => {
    const answer = isLeft() ? undefined : await insist(name, data, beforeClaim);
    if (answer) await take({ answer, isWatched });
  };
  const end = await showVideo(type, () => claim(true));
  if (end !== CLOSED_EARLY) await claim(end !== NO_VIDEO);
  else if (!isLeft()) Game.showTip(FW.G_W('您未成功观看视频，无法获得奖励'));
}
