import { boot } from '../../framework/boot';
import { FW } from '../../framework/FW';
import type { HostFailure } from '../../framework/hostApi';
import type { RewardedVideoAd } from '../../framework/sdk/RewardedVideoAd';
import { Game } from '../Game';
import { CLOSED_EARLY } from '../sdk/videoAds';
import { GameWxAdUtil } from './GameWxAdUtil';
import type { AdRequest, Shown } from './GameWxAdUtil';

const CALLED_TOO_OFTEN = -3;
const TAPPED_TOO_OFTEN = -4;
const NO_ADS_HERE = 30008;

/** Plays rewarded videos on quick games of vivo, some of which tell only listeners what becomes of a call. */
export class GameVivoQGAdUtil extends GameWxAdUtil {
  static override readonly __cname: string = 'GameVivoQGAdUtil';

  /** Ends the wait for the video to be loaded. */
  private endLoading: ((isLoaded: boolean) => void) | undefined;

  protected override createRewardedVideoAd(place: string): RewardedVideoAd | undefined {
    return boot.qg?.createRewardedVideoAd?.({ posId: place });
  }

  protected override async showRewardedVideoAd(ad: RewardedVideoAd, request: AdRequest): Promise<Shown> {
    if (!(await this.load(ad, request)) || request !== this.request) return 'error';
    request.isShown = true;
    try {
      await ad.show();
    } catch (fault) {
      this.log('showRewardedVideoAd', fault);
      return 'fail';
    }
    if (request === this.request) Game.CtrlMgr.CtrlMusic.pauseLastMusic();
    return 'succeed';
  }

  private load(ad: RewardedVideoAd, request: AdRequest): Promise<boolean> {
    this.endLoading?.(false);
    return new Promise((resolve) => {
      this.endLoading = resolve;
      const refused = (): void => {
        if (request === this.request) Game.showTip(FW.G_W('操作太频繁'));
        resolve(false);
      };
      ad.load()?.then(() => resolve(true), refused);
    });
  }

  protected override loaded(ad: RewardedVideoAd): void {
    super.loaded(ad);
    if (ad === this.request?.ad) this.endLoading?.(true);
  }

  protected override failed(ad: RewardedVideoAd, fault: HostFailure | undefined): void {
    const { request } = this;
    if (request?.ad !== ad) {
      super.failed(ad, fault);
      return;
    }
    this.tell(fault);
    void this.finish(request, CLOSED_EARLY);
    this.endLoading?.(false);
  }

  private tell(fault: HostFailure | undefined): void {
    const code = fault?.errCode;
    if (code === CALLED_TOO_OFTEN) Game.showTip(FW.G_W('调用太频繁,暂未找到新的广告'));
    else if (code === TAPPED_TOO_OFTEN) Game.showTip(FW.G_W('操作太频繁'));
    else if (code === NO_ADS_HERE) this.warn('当前启动来源不支持激励视频广告，请选择其他激励策略');
    else this.error('videoAd onError', code, fault?.errMsg);
  }
}
