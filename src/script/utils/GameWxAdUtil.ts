import { clock } from '../../engine';
import { BaseImpl } from '../../framework/base/BaseImpl';
import { only } from '../../framework/base/only';
import { boot } from '../../framework/boot';
import { FW } from '../../framework/FW';
import type { HostFailure } from '../../framework/hostApi';
import type { RewardedVideoAd } from '../../framework/sdk/RewardedVideoAd';
import { Task } from '../../framework/task/Task';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import { CLOSED_EARLY, NO_VIDEO, VideoAdType, WATCHED } from '../sdk/videoAds';

/** Milliseconds in which the host takes its own view away. */
const AFTER_CLOSING = 100;
/** And in which it must have found a video, since the player can do nothing meanwhile. */
const LONGEST_SEARCH = 15_000;

export type Shown = 'succeed' | 'fail' | 'error';
type Method = (...results: never[]) => unknown;

/** Somebody who waits for the end of a video. */
export interface AdRequest {
  readonly caller: object | null;
  readonly method: Method;
  readonly param: unknown;
  ad?: RewardedVideoAd;
  /** The host has been told to show it, so that what it tells from now on is about this request. */
  isShown?: boolean;
}

/** Plays rewarded videos on the host of WeiXin. */
export class GameWxAdUtil extends BaseImpl {
  static override readonly __cname: string = 'GameWxAdUtil';

  static get instance(): GameWxAdUtil {
    return only(this);
  }

  /** By their places. Hosts want each to be made only once. */
  private readonly tmRewardedVideoAd = new Map<string, RewardedVideoAd>();
  protected request: AdRequest | undefined;

  /** Completes once the video is on the screen, or can't be. How it ended is told by the method, once, with the parameter. */
  async showAd(type: VideoAdType, caller: object | null, method: Method, param?: unknown): Promise<void> {
    const request: AdRequest = { caller, method, param };
    // The player has gone on without it
    if (this.request) void this.finish(this.request, CLOSED_EARLY);
    this.request = request;
    const ad = this.getRewardedVideoAd(type);
    request.ad = ad;
    const showing = ad ? this.showRewardedVideoAd(ad, request) : Promise.resolve<Shown>('fail');
    // A host may refuse even after the search has taken too long
    void showing.then((result) => this.refuse(request, result));
    const result = await Promise.race([showing, searchTooLong(request)]);
    clock.clearAll(request);
    this.refuse(request, result);
  }

  private refuse(request: AdRequest, result: Shown): void {
    if (result === 'succeed' || request !== this.request) return;
    this.error(`showAd ${result}`);
    if (result === 'fail') Game.showTip(FW.G_W('暂未找到新的广告'));
    void this.finish(request, result === 'fail' ? NO_VIDEO : CLOSED_EARLY);
  }

  protected createRewardedVideoAd(place: string): RewardedVideoAd | undefined {
    // Else all places would share one video
    return boot.wx?.createRewardedVideoAd?.({ adUnitId: place, multiton: true });
  }

  protected async showRewardedVideoAd(ad: RewardedVideoAd, request: AdRequest): Promise<Shown> {
    try {
      await ad.load();
      if (request !== this.request) return 'error';
      request.isShown = true;
      await ad.show();
      return 'succeed';
    } catch (fault) {
      this.log('showRewardedVideoAd', (fault as HostFailure | undefined)?.errMsg);
      return 'fail';
    }
  }

  protected loaded(_ad: RewardedVideoAd): void {
    this.log('videoAd onLoad');
  }

  protected failed(_ad: RewardedVideoAd, fault: HostFailure | undefined): void {
    this.log('videoAd onError', fault);
  }

  private closed(ad: RewardedVideoAd, result: { readonly isEnded?: boolean } | undefined): void {
    this.log('videoAd onClose', result);
    const { request } = this;
    if (request?.isShown && request.ad === ad) void this.finish(request, !result || result.isEnded ? WATCHED : CLOSED_EARLY);
  }

  protected async finish(request: AdRequest, code: number): Promise<void> {
    if (request !== this.request) return;
    this.request = undefined;
    Game.CtrlMgr.CtrlMusic.playLastMusic();
    if (code !== CLOSED_EARLY) {
      await Task.instance.delay(AFTER_CLOSING);
      this.warn(`Adfinish 100 code:${code}`);
      // A reward is claimed at once, and the host may have cut the connection during the video
      await Task.instance.waitUntil(() => Game.AppNetwork.isCanSend());
    }
    this.warn(`Adfinish ok code:${code}`);
    (request.method as (code: number, param: unknown) => unknown).call(request.caller, code, request.param);
    Game.dispatchEvent(EventCenterEventType.AdFinish);
  }

  private getRewardedVideoAd(type: VideoAdType): RewardedVideoAd | undefined {
    const place = this.placeOf(type);
    this.warn(`videoAd: type = ${VideoAdType[type]}, adUnitId = ${place}`);
    if (!place) return undefined;
    const known = this.tmRewardedVideoAd.get(place);
    if (known) {
      this.log('videoAd_pool');
      return known;
    }
    const ad = this.createRewardedVideoAd(place);
    if (!ad) {
      this.warn('createRewardedVideoAd null');
      return undefined;
    }
    this.tmRewardedVideoAd.set(place, ad);
    ad.onLoad(() => this.loaded(ad));
    ad.onError((fault) => this.failed(ad, fault));
    ad.onClose((result) => this.closed(ad, result));
    return ad;
  }

  private placeOf(type: VideoAdType): string | undefined {
    const places = Game.AppSdk.getRefSDKConfig()?.AdUnitId;
    if (!places) this.error('AdUnitId null refSDKConfig');
    return places?.[type] ?? places?.[VideoAdType.videoAdType_default];
  }
}

async function searchTooLong(request: AdRequest): Promise<Shown> {
  await Task.instance.unscaledDelay(LONGEST_SEARCH, request);
  return request.isShown ? 'succeed' : 'fail';
}
