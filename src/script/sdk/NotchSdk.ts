import { client, storage } from '../../engine';
import { EngineUtil } from '../../framework/EngineUtil';
import { FW } from '../../framework/FW';
import { EditionSdk } from './EditionSdk';

/** "1" for a notch, "0" for none. */
const ENTRY = 'clientLiuhai';
/** The first Android that tells of a notch itself. */
const ANDROID_9 = 28;

/** Knows whether the screen has a notch. Players can correct that in the settings; it holds from the next start. */
export abstract class NotchSdk extends EditionSdk {
  static override readonly __cname: string = 'NotchSdk';

  private isPlatformReady = false;
  private isChecked = false;
  private hasNotch = false;

  /** The start asks once the platform has told of the device. */
  async checkLiuhai(): Promise<void> {
    this.log('checkLiuhai');
    this.isPlatformReady = true;
    if (!this.isShowLiuhaiSetting()) return;
    this.log('checkLiuhai 1');
    if (this.isChecked) return;
    this.isChecked = true;
    this.log('checkLiuhai 2');
    await this.initLiuhai();
  }

  /** Also after each change of the screen's size, which may come before anybody knows the device. */
  async initLiuhai(): Promise<void> {
    if (!this.isPlatformReady) return;
    if (!this.isHaveLastLiuhaiSetting()) {
      this.log('checkLiuhai 3');
      // Room for a notch that isn't there does less harm than a notch over the buttons
      this.setLastLiuhaiSetting((await this.askForNotch()) !== false);
    }
    this.hasNotch = this.getLastLiuhaiSetting();
    this.log(`isLiuhai:${this.hasNotch}`);
    if (!this.hasNotch) EngineUtil.liuhaiHeight = 0;
    else if (this.isMisjudged()) EngineUtil.liuhaiHeight = Math.ceil(this.barHeight / EngineUtil.appScale);
  }

  private async askForNotch(): Promise<boolean | undefined> {
    const answer = await this.sdk.isLiuhai();
    this.log(`isLH:${answer}`);
    const { androidVersion = ANDROID_9 } = FW.SdkConfig.nativeDeviceData ?? {};
    return (this.onNativeAndroid && androidVersion < ANDROID_9) || answer;
  }

  /** Phones whose status bar is higher than their size lets expect. */
  private isMisjudged(): boolean {
    const isGoogle = /google/i.test(FW.SdkConfig.nativeDeviceData?.manufacturer ?? '');
    return this.onNativeAndroid && isGoogle && client.width === 1440 && client.height === 2960 && !!EngineUtil.appScale;
  }

  private get barHeight(): number {
    return FW.SdkConfig.nativeDeviceData?.barHeight ?? 0;
  }

  private get onNativeAndroid(): boolean {
    return EngineUtil.onNative && EngineUtil.onAndroid;
  }

  // ---- For the settings screen ----

  isShowLiuhaiSetting(): boolean {
    return EngineUtil.isFullPhone && EngineUtil.isNeedLiuHaiAdjust;
  }

  /** The setting in force. */
  isLstLiuhaiSetting(): boolean {
    return this.hasNotch;
  }

  getLastLiuhaiSetting(): boolean {
    return storage.get(ENTRY) === '1';
  }

  isHaveLastLiuhaiSetting(): boolean {
    return ['0', '1'].includes(storage.get(ENTRY) ?? '');
  }

  setLastLiuhaiSetting(hasNotch: boolean): void {
    storage.set(ENTRY, hasNotch ? '1' : '0');
  }

  isCanChangeLiuhaiToRestart(): boolean {
    return this.isCanReloadGame() || this.isCanRestartApp();
  }

  doChangeLiuhaiToRestart(): void {
    if (this.isCanReloadGame()) this.reloadGame();
    else if (this.isCanRestartApp()) this.restartApp();
  }

  isCanReloadGame(): boolean {
    return !EngineUtil.onQQOrWxGame && !EngineUtil.onNative && typeof globalThis.location?.reload === 'function';
  }

  reloadGame(): void {
    globalThis.location.reload();
  }

  isCanRestartApp(): boolean {
    return EngineUtil.onNative && !EngineUtil.onIOS;
  }

  restartApp(): void {
    this.sdk.restartApp();
  }
}
