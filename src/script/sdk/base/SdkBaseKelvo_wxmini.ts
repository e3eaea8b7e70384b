/*
 * Drives a publisher's SDK object and the mini game host side by side. The publisher serves the
 * start, login, payment, customer service and data reports, while the host serves settings,
 * sharing, the clipboard and leaving. init hands the publisher its callbacks and then leaves the
 * start to sdkInit of the parent class. Before a service is offered, the publisher's methods and
 * the flags in its sdkInterface are looked at, and a missing flag counts differently from one
 * service to the next.
 */
import type { MiniGameHost } from '../../../framework/sdk/MiniGameHost';
import type { Outcome, ShareData } from '../../../framework/sdk/records';
import type { SdkBase, SdkEventType } from '../../../framework/sdk/SdkBase';
import { WxUtil } from '../../../framework/utils/WxUtil';
import { GameWxAdUtil } from '../../utils/GameWxAdUtil';
import type { Share } from '../publisher/PublisherSdk';
import { SdkBaseKelvo } from './SdkBaseKelvo';

/**
 * A mini game of WeiXin, whose publisher's SDK tells what it offers. Its callbacks for payments may stay silent, so that none is
 * ever waited for.
 */
export abstract class SdkBaseKelvo_wxmini extends SdkBaseKelvo {
  static override readonly __cname: string = 'SdkBaseKelvo_wxmini';

  protected get host(): MiniGameHost {
    return WxUtil.instance;
  }

  override async init(): Promise<Outcome> {
    const { publisher } = this;
    if (!publisher) return 'fail, SDKDravo null';
    // Set before sdkInit runs, so that an answer given during the start already finds its
    // receiver.
    publisher.onActiveCallback = this.sdkInitCallback;
    publisher.onLoginCallback = this.sdkLoginCallback;
    publisher.onPayCallback = this.sdkPayCallback;
    if (this.isHaveUserInfo && publisher.getUserInfo) publisher.onUserInfoCallback = this.sdkUserInfoCallback;
    return this.sdkInit();
  }

  protected override isUserInfoOpen(): Promise<boolean | undefined> {
    return this.host.getSetting();
  }

  override async isLiuhai(): Promise<boolean | undefined> {
    return this.host.hasNotch;
  }

  override showSdkInfo(): void {
    const { publisher } = this;
    for (const name of ['sdkInterface', 'getUserInfo', 'openCustomerService', 'subscribe', 'share', 'dataPlacement'] as const)
      this.log(name, publisher?.[name] ? 'ok' : 'null');
    this.log('sdkInterface', JSON.stringify(publisher?.sdkInterface));
  }

  // ---- Payment ----

  override isSdkCanPay(): boolean {
    const { publisher } = this;
    // With an sdkInterface, payment is closed by an explicit false alone: a canPay that is missing
    // leaves it open. Without one, the publisher's own canPay decides, and where that doesn't
    // exist either, the answer is true.
    if (publisher?.sdkInterface) return publisher.sdkInterface.canPay !== false;
    return publisher?.canPay?.() ?? true;
  }

  override getIosPayTip(): string {
    return this.getIosPayTip2();
  }

  // ---- Services ----

  override isOpenService(): boolean {
    const { publisher } = this;
    if (!publisher?.sdkInterface) return !!publisher?.customerService;
    // Stricter than payment: the method must exist and the flag must be exactly true, so that a
    // missing flag keeps the service closed.
    return !!publisher.openCustomerService && publisher.sdkInterface.openCustomerService === true;
  }

  override openService(): boolean {
    const { publisher } = this;
    if (!publisher || !this.isOpenService()) return false;
    if (publisher.openCustomerService) publisher.openCustomerService();
    else publisher.customerService?.();
    return true;
  }

  override isOpenDataPlacement(): boolean {
    return !!this.publisher?.dataPlacement && !!this.publisher.sdkInterface?.dataPlacement;
  }

  override dataPlacement(point: SdkEventType): boolean {
    const action = this.funnelCodes[point];
    // Compared with undefined, so that a code of 0 would still be sent. The check of
    // isOpenDataPlacement is also what permits the two non-null assertions below.
    if (action === undefined || !this.isOpenDataPlacement()) return false;
    this.publisher!.dataPlacement!({ action });
    return true;
  }

  override showAd(...ad: Parameters<SdkBase['showAd']>): Promise<void> {
    return GameWxAdUtil.instance.showAd(...ad);
  }

  // ---- Sharing and copying ----

  protected override callShareFunc(share: Share): boolean {
    this.host.api?.shareAppMessage?.(share);
    return true;
  }

  override shareAppMessage(imageUrl: string, title: string, data: ShareData): boolean {
    return this.shareAppMessage2(imageUrl, title, data);
  }

  override isOpenActivityConvene(): boolean {
    const { publisher } = this;
    // A publisher with an sdkInterface can forbid this by lacking share or by a flag of false.
    // Otherwise the parent class decides.
    if (publisher?.sdkInterface && (!publisher.share || publisher.sdkInterface.share === false)) return false;
    return super.isOpenActivityConvene();
  }

  override copyContent(text: string): boolean {
    const { api } = this.host;
    return !!api && this.copyContentByObj(api, text);
  }

  // ---- Leaving ----

  override isCanExitApp(): boolean {
    return !!this.host.api?.exitMiniProgram;
  }

  override exitApp(): void {
    this.host.leave();
  }
}
