import { boot } from '../../framework/boot';
import type { RewardedVideoAd } from '../../framework/sdk/RewardedVideoAd';
import { GameWxAdUtil } from './GameWxAdUtil';

export class GameQQAdUtil extends GameWxAdUtil {
  static override readonly __cname: string = 'GameQQAdUtil';

  protected override createRewardedVideoAd(place: string): RewardedVideoAd | undefined {
    return boot.qq?.createRewardedVideoAd?.({ adUnitId: place });
  }
}
