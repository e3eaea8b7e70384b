/*
 * Gives a host rewarded videos whose outcome `watchAd` decides. Listeners gather per video, `load`
 * calls its own at once, and `show` reports the end to those of `onClose`.
 */
import type { AdHost, RewardedVideoAd } from '../../src/framework/sdk/RewardedVideoAd';
import type { Backing } from './Backing';

/** Lets a host have places for videos, each with listeners of its own. */
export const rewardedVideos = ({ watchAd }: Pick<Backing, 'watchAd'>): Required<AdHost<unknown>> => ({
  createRewardedVideoAd(): RewardedVideoAd {
    const closing: ((result: { isEnded: boolean }) => void)[] = [];
    const loading: (() => void)[] = [];
    return {
      onLoad: (callback) => void loading.push(callback),
      onError() {},
      onClose: (callback) => void closing.push(callback),
      async load() {
        for (const loaded of loading) loaded();
      },
      async show() {
        // Called apart from its backing, so a `watchAd` mustn't use `this`. With 'none' `show`
        // rejects and no close is reported.
        const end = await watchAd();
        if (end === 'none') throw { errMsg: 'no ad' };
        setTimeout(() => closing.forEach((closed) => closed({ isEnded: end === 'watched' })));
      },
    };
  },
});
