import type { Outcome } from '../../framework/sdk/records';
import { SdkBaseKelvo_qgmini } from './base/SdkBaseKelvo_qgmini';
import { quickGame, whyNoFunction } from './publisher/quickGame';

export class SdkOppoQG extends SdkBaseKelvo_qgmini {
  static override readonly __cname: string = 'SdkOppoQG';

  protected override readonly sdkName = 'OppoQGSdk';
  protected override readonly platformName = 'oppo';

  /** The platform updates the game by itself. */
  override async checkForUpdate(): Promise<Outcome> {
    this.warn(`getUpdateManager ${quickGame()?.getUpdateManager ? 'ok' : 'null'}`);
    const missing = whyNoFunction('onUpdateReady');
    if (missing) this.warn(missing);
    return undefined;
  }
}
