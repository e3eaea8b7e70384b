import { bootValue } from '../../../framework/boot';
import type { Outcome } from '../../../framework/sdk/records';
import type { PublisherSdk, QuickGameSdkClass } from '../publisher/PublisherSdk';
import { SdkBaseKelvo } from './SdkBaseKelvo';

const VERSION = '1.0';

/** A quick game. The publisher has an SDK for each of their platforms, of which the client makes one instance. */
export abstract class SdkBaseKelvo_qgmini extends SdkBaseKelvo {
  static override readonly __cname: string = 'SdkBaseKelvo_qgmini';

  /** Global with the platform's SDK, and the platform's name there. */
  protected abstract readonly sdkName: string;
  protected abstract readonly platformName: string;
  private _sdk: PublisherSdk | undefined;

  protected override get publisher(): PublisherSdk | undefined {
    return this._sdk;
  }

  protected makeSdk(main: QuickGameSdkClass): PublisherSdk {
    return new main(this.platformName);
  }

  protected override callSdkInit(): void {
    this._sdk!.init(this.appId, this.appKey, VERSION);
  }

  override async init(): Promise<Outcome> {
    const main = bootValue<{ readonly Main: QuickGameSdkClass }>(this.sdkName)?.Main;
    if (!main) return `fail, ${this.sdkName} null`;
    this._sdk ??= this.makeSdk(main);
    main.onInitCallback = this.sdkInitCallback;
    main.onLoginCallback = this.sdkLoginCallback;
    main.onPayCallback = this.sdkPayCallback;
    return this.sdkInit();
  }

  override copyContent(text: string): boolean {
    return this.copyContentByObjStr('qg', text);
  }
}
