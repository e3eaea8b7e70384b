/*
 * Runs the game as a vivo quick game: it names the publisher's SDK global that the inherited start
 * looks up, hands ads to the ad utility and listens for new versions. Checking for an update only
 * registers a listener and reports success at once, so the start goes on even if the platform
 * lacks the function. The platform's result code comes later, to onUpdateReady, which tells the
 * player and logs failures.
 */
import { FW } from '../../framework/FW';
import { neighbours } from '../../framework/neighbours';
import type { Outcome } from '../../framework/sdk/records';
import type { SdkBase } from '../../framework/sdk/SdkBase';
import { GameVivoQGAdUtil } from '../utils/GameVivoQGAdUtil';
import { SdkBaseKelvo_qgmini } from './base/SdkBaseKelvo_qgmini';
import { quickGame, whyNoFunction } from './publisher/quickGame';

/**
 * Indexed by the platform's result code. Code 0 and numbers past the end give undefined, which
 * counts as no failure.
 */
const FAILURES: readonly Outcome[] = [undefined, 'fail, need update', 'fail, onUpdateFailed'];

export class SdkVivoQG extends SdkBaseKelvo_qgmini {
  static override readonly __cname: string = 'SdkVivoQG';

  protected override readonly sdkName = 'VivoQGSdk';
  protected override readonly platformName = 'vivo';

  override isHaveAd(): boolean {
    return true;
  }

  override showAd(...ad: Parameters<SdkBase['showAd']>): Promise<void> {
    return GameVivoQGAdUtil.instance.showAd(...ad);
  }

  /** The start doesn't wait for the platform, which loads a new version by itself and tells of it later. */
  override async checkForUpdate(): Promise<Outcome> {
    this.warn(`getUpdateManager ${quickGame()?.getUpdateManager ? 'ok' : 'null'}`);
    const missing = whyNoFunction('onUpdateReady');
    if (missing) this.warn(missing);
    else quickGame()!.onUpdateReady!((result) => this.onUpdateReady(result));
    return undefined;
  }

  private onUpdateReady(result: number): void {
    this.warn('checkForUpdate', result);
    // Who plays gets the new version with the next start
    if (!result || neighbours.isPlaying()) return;
    quickGame()?.showToast?.({ message: FW.G_W('版本更新') + result });
    const failure = FAILURES[result];
    if (!failure) return;
    this.warn(failure);
    FW.startupLog(failure);
    // Code 2 has a failure text as well, but stops at the log.
    if (result === 1) quickGame()?.applyUpdate?.();
  }
}
