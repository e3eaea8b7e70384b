import { platform } from '../engine';

/** On which platform and device the client runs. The application sets the sizes at every change of the screen. */
export class EngineUtil {
  static readonly designWidth = 640;
  static readonly designHeight = 1136;
  /** Screen pixels to a design pixel. */
  static appScale = 1;
  /** Heights in stage pixels. */
  static liuhaiHeight = 0;
  static statusBarHeight = 0;
  static deviceBottomHeight = 0;
  /** Screen at least twice as high as wide. */
  static isFullPhone = false;
  static onIPhoneX = false;
  static isPad = false;

  static get onMiniGame(): boolean {
    const { miniGame, bilibiliGame, baiduGame, xiaomiGame, oppoGame, qqGame, vivoGame } = platform;
    return miniGame || bilibiliGame || baiduGame || xiaomiGame || oppoGame || qqGame || vivoGame;
  }

  static get onBLMiniGame(): boolean {
    return platform.bilibiliGame;
  }

  static get onQQMiniGame(): boolean {
    return platform.qqGame;
  }

  static get onWeiXinMiniGame(): boolean {
    return platform.weiXin && EngineUtil.onMiniGame && !EngineUtil.onBLMiniGame && !EngineUtil.onQQMiniGame;
  }

  static get onQQOrWxGame(): boolean {
    return EngineUtil.onQQMiniGame || EngineUtil.onWeiXinMiniGame;
  }

  static get onWeiXinWeb(): boolean {
    return platform.weiXin && !EngineUtil.onMiniGame;
  }

  static get onVivoQG(): boolean {
    return platform.vivoGame;
  }

  static get onMobile(): boolean {
    return platform.mobile;
  }

  static get onIOS(): boolean {
    return platform.ios;
  }

  static get onAndroid(): boolean {
    return platform.android;
  }

  static get onPC(): boolean {
    return platform.pc && !platform.native;
  }

  /** A browser that the engine knows. */
  static get onWeb(): boolean {
    const { qqBrowser, mobileQQBrowser, safari, firefox, edge, ie } = platform;
    return qqBrowser || mobileQQBrowser || safari || firefox || edge || ie;
  }

  static get onNative(): boolean {
    return platform.native && !platform.weiXin && !EngineUtil.onMiniGame && EngineUtil.onMobile && !EngineUtil.onWeb;
  }

  static get isNeedLiuHaiAdjust(): boolean {
    return !EngineUtil.onWeb || EngineUtil.onMobile;
  }

  /** What the notch takes of the screen's height, in stage pixels. */
  static get notchHeight(): number {
    return EngineUtil.isFullPhone && EngineUtil.isNeedLiuHaiAdjust ? EngineUtil.liuhaiHeight : 0;
  }

  /** Mini-game hosts draw a button of their own there. */
  static get isShowCloseBtn(): boolean {
    return !EngineUtil.onQQOrWxGame && !EngineUtil.onBLMiniGame;
  }

  static getPlatformInfo(): string {
    const names: [boolean, string][] = [
      [EngineUtil.onWeiXinMiniGame, 'WeiXinMiniGame'],
      [EngineUtil.onQQMiniGame, 'QQMiniGame'],
      [EngineUtil.onWeiXinWeb, 'WeiXinWeb'],
      [EngineUtil.onVivoQG, 'VivoQG'],
      [EngineUtil.onMiniGame, 'MiniGame'],
      [EngineUtil.onIOS && EngineUtil.onNative, 'IOS'],
      [EngineUtil.onAndroid && EngineUtil.onNative, 'Android'],
      [EngineUtil.onMobile, 'Mobile'],
      [EngineUtil.onPC, 'PC'],
    ];
    const name = names.find(([applies]) => applies)?.[1] ?? '';
    return `${name}${EngineUtil.onWeb ? '_Web' : ''}` || 'default';
  }
}
