import { browser, client, storage } from '../../engine';
import { EngineUtil } from '../../framework/EngineUtil';
import { FW } from '../../framework/FW';
import { Game } from '../Game';

/** "1" for a notch, "0" for none. */
const ENTRY = 'clientLiuhai';
/** The first Android that tells of a notch itself. */
const ANDROID_9 = 28;

// Knows whether the screen has a notch. Players can correct that in the settings; it holds from the next start.

export interface Notch {
  /** The platform has told of the device. */
  isPlatformReady: boolean;
  isChecked: boolean;
  /** The setting in force. */
  hasNotch: boolean;
}

const notch = (): Notch => Game.AppSdk.notch;

/** The start asks once the platform has told of the device. */
export async function checkLiuhai(): Promise<void> {
  Game.AppSdk.log('checkLiuhai');
  notch().isPlatformReady = true;
  if (!isShowLiuhaiSetting()) return;
  Game.AppSdk.log('checkLiuhai 1');
  if (notch().isChecked) return;
  notch().isChecked = true;
  Game.AppSdk.log('checkLiuhai 2');
  await initLiuhai();
}

/** Also after each change of the screen's size, which may come before anybody knows the device. */
export async function initLiuhai(): Promise<void> {
  if (!notch().isPlatformReady) return;
  if (!isHaveLastLiuhaiSetting()) {
    Game.AppSdk.log('checkLiuhai 3');
    // Room for a notch that isn't there does less harm than a notch over the buttons
    setLastLiuhaiSetting((await askForNotch()) !== false);
  }
  notch().hasNotch = getLastLiuhaiSetting();
  Game.AppSdk.log(`isLiuhai:${notch().hasNotch}`);
  if (!notch().hasNotch) EngineUtil.liuhaiHeight = 0;
  else if (isMisjudged()) EngineUtil.liuhaiHeight = Math.ceil(barHeight() / EngineUtil.appScale);
}

async function askForNotch(): Promise<boolean | undefined> {
  const answer = await Game.AppSdk.sdk.isLiuhai();
  Game.AppSdk.log(`isLH:${answer}`);
  const { androidVersion = ANDROID_9 } = FW.SdkConfig.nativeDeviceData ?? {};
  return (onNativeAndroid() && androidVersion < ANDROID_9) || answer;
}

/** Phones whose status bar is higher than their size lets expect. */
function isMisjudged(): boolean {
  const isGoogle = /google/i.test(FW.SdkConfig.nativeDeviceData?.manufacturer ?? '');
  return onNativeAndroid() && isGoogle && client.width === 1440 && client.height === 2960 && !!EngineUtil.appScale;
}

function barHeight(): number {
  return FW.SdkConfig.nativeDeviceData?.barHeight ?? 0;
}

function onNativeAndroid(): boolean {
  return EngineUtil.onNative && EngineUtil.onAndroid;
}

// ---- For the settings screen ----

export function isShowLiuhaiSetting(): boolean {
  return EngineUtil.isFullPhone && EngineUtil.isNeedLiuHaiAdjust;
}

/** The setting in force. */
export function isLstLiuhaiSetting(): boolean {
  return notch().hasNotch;
}

export function getLastLiuhaiSetting(): boolean {
  return storage.get(ENTRY) === '1';
}

export function isHaveLastLiuhaiSetting(): boolean {
  return ['0', '1'].includes(storage.get(ENTRY) ?? '');
}

export function setLastLiuhaiSetting(hasNotch: boolean): void {
  storage.set(ENTRY, hasNotch ? '1' : '0');
}

export function isCanChangeLiuhaiToRestart(): boolean {
  return isCanReloadGame() || isCanRestartApp();
}

export function doChangeLiuhaiToRestart(): void {
  if (isCanReloadGame()) reloadGame();
  else if (isCanRestartApp()) restartApp();
}

export function isCanReloadGame(): boolean {
  return !EngineUtil.onQQOrWxGame && !EngineUtil.onNative && browser.canReload;
}

export function reloadGame(): void {
  browser.reload();
}

export function isCanRestartApp(): boolean {
  return EngineUtil.onNative && !EngineUtil.onIOS;
}

export function restartApp(): void {
  Game.AppSdk.sdk.restartApp();
}
