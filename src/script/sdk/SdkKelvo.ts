import { clock } from '../../engine';
import { EngineUtil } from '../../framework/EngineUtil';
import type { Outcome, ShareData } from '../../framework/sdk/records';
import type { PublisherCallback } from './publisher/PublisherSdk';
import { SdkBaseKelvo } from './base/SdkBaseKelvo';

/** The publisher's web editions. */
export class SdkKelvo extends SdkBaseKelvo {
  static override readonly __cname: string = 'SdkKelvo';

  protected override readonly isSdkHuTong = true;

  override async init(): Promise<Outcome> {
    const { publisher } = this;
    if (!publisher) return 'fail, SDKDravo null';
    publisher.activeCallback = this.sdkInitCallback;
    publisher.loginCallback = this.sdkLoginCallback;
    publisher.payCallback = this.onPayEnd;
    return this.sdkInit();
  }

  /** An SDK that has once told of a payment's end will tell of each. */
  private readonly onPayEnd: PublisherCallback = (message) => {
    this.payLoading = true;
    clock.clear(this, this.leavePayment);
    this.sdkPayCallback(message);
  };

  override isHaveQuery(): boolean {
    return true;
  }

  override getIosPayTip(): string {
    return this.getIosPayTip2();
  }

  override shareAppMessage(imageUrl: string, title: string, data: ShareData): boolean {
    return this.shareAppMessage2(imageUrl, title, data);
  }

  override isOpenActivityConvene(): boolean {
    return !!this.publisher?.share && EngineUtil.onWeiXinWeb;
  }
}
