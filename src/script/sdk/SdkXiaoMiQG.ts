/*
 * Runs the game as a Xiaomi quick game. Its update check holds up the start until the shared
 * awaitUpdate has settled, and the failure from there becomes the outcome of the check.
 */
import { awaitUpdate } from '../../framework/sdk/awaitUpdate';
import type { Outcome } from '../../framework/sdk/records';
import { SdkBaseKelvo_qgmini } from './base/SdkBaseKelvo_qgmini';
import type { PublisherSdk, QuickGameSdkClass } from './publisher/PublisherSdk';
import { quickGame, whyNoFunction } from './publisher/quickGame';

export class SdkXiaoMiQG extends SdkBaseKelvo_qgmini {
  static override readonly __cname: string = 'SdkXiaoMiQG';

  protected override readonly sdkName = 'XiaoMiQGSdk';
  protected override readonly platformName = 'xiaomi';

  protected override makeSdk(main: QuickGameSdkClass): PublisherSdk {
    // The platform's name goes to the class here, not to the constructor as in the base class, so
    // it is set before the instance is made.
    main.platform = this.platformName;
    return new main();
  }

  /** Waits for a new version, if there is one, and then ends the start. */
  override async checkForUpdate(): Promise<Outcome> {
    const missing = whyNoFunction('getUpdateManager');
    // A platform without an update manager only causes a warning: failure stays undefined and the
    // start goes on.
    const failure = missing ? undefined : await this.awaitUpdate();
    if (missing ?? failure) this.warn((missing ?? failure)!);
    return failure;
  }

  private awaitUpdate(): Promise<Outcome> {
    const manager = quickGame()!.getUpdateManager!();
    return awaitUpdate(manager, {
      ready: () => manager.applyUpdate(),
      failed: () => {
        this.error('小游戏有新版本,下载失败');
        quickGame()?.exitApplication?.();
      },
    });
  }
}
