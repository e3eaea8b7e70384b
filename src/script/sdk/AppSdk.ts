/* oxlint-disable typescript/no-unsafe-declaration-merging -- the constructor takes over what the themes have */
import { browser, loader, storage } from '../../engine';
import { settled } from '../../framework/base/result';
import { boot } from '../../framework/boot';
import { EngineUtil } from '../../framework/EngineUtil';
import { FW } from '../../framework/FW';
import { neighbours } from '../../framework/neighbours';
import { miniGame } from '../../framework/sdk/miniGame';
import type { AccountInfo, Outcome } from '../../framework/sdk/records';
import type { SdkBase } from '../../framework/sdk/SdkBase';
import { Task } from '../../framework/task/Task';
import { AsyncUtil } from '../../framework/utils/AsyncUtil';
import { RETRY_PAUSE } from '../../framework/utils/retryPause';
import { EventCenterEventType } from '../controller/EventCenter';
import { veiled } from '../controller/loading/veiled';
import { Game } from '../Game';
import { RefGame } from '../ref/RefGame';
import { EditionSdk } from './EditionSdk';
import * as notch from './notch';
import * as paying from './paying';
import { SdkUtil } from './SdkUtil';
import { SHARES, ShareType } from './sharing';
import { only } from '../../framework/base/only';

/**
 * Passed on so that callers can take the facade and the kinds of sharing from one module.
 */
export { ShareType };

/**
 * Gathers what the two modules export. The constructor puts these members on the facade and the
 * interface at the end declares their types, so a module added here is covered by both.
 */
const themes = { ...notch, ...paying };
type Themes = typeof themes;

const DEVICE_ENTRY = 'user_deviceId';

/** Through which the whole game talks to the platform that it runs on. */
export class AppSdk extends EditionSdk {
  static override readonly __cname: string = 'AppSdk';

  static get instance(): AppSdk {
    return only(AppSdk);
  }

  /** Key that links the player's accounts, and its kind, as they were at the login. */
  mySdkUserType: number | undefined;
  mySdkLinkKey: string | undefined;

  /**
   * State that belongs to this facade is declared here, since the modules in `themes` contribute
   * only their exports.
   */
  readonly notch: notch.Notch = { isPlatformReady: false, isChecked: false, hasNotch: false };
  isPaying = false;

  constructor() {
    super();
    // The members become own properties once the fields have their first values. They don't exist
    // yet while `super()` runs, and an export with the name of a field or method of this class
    // would replace it.
    Object.assign(this, themes);
  }

  // ---- Start ----

  /** A text ends the start: the platform replaces the client. */
  async checkForMiniGameUpdate(): Promise<Outcome> {
    this.log('checkForAppUpdate');
    // Stores a function, not a result, so whoever calls it learns whether there is a player at
    // that moment and not at the start.
    neighbours.isPlaying = () => !!Game.ModelMgr.ModelPlayer.getCmdPlayer();
    // A mini-game host takes precedence; the adapter is asked only where there is none.
    return (miniGame() ?? this.sdk).checkForUpdate();
  }

  async initPlatform(): Promise<void> {
    this.log('initPlatform');
    await AsyncUtil.runUntil(
      () => miniGame()?.init(),
      0,
      RETRY_PAUSE,
      () => this.warn('initPlatform again'),
    );
  }

  /** Whether the client stays a picture for its reviewers. */
  isSwitchCheckGame(): boolean {
    // Both must agree, and the channel's setting isn't read if the adapter says no.
    return this.sdk.isSwitchCheckGame() && FW.SdkConfig.isSwitchCheckGame();
  }

  /** The same for as long as the device keeps it. */
  getDeviceId(): string {
    const kept = storage.get(DEVICE_ENTRY);
    if (kept) return kept;
    const id = SdkUtil.generateUUID();
    // Stored before it is returned, so the next call finds this id and doesn't make another.
    storage.set(DEVICE_ENTRY, id);
    return id;
  }

  // ---- Account ----

  /** Has the player logged in, by the platform or with an account of our own, and tells whether that worked. */
  async showSdkLogin(callback?: (success: boolean) => unknown, callbackCaller?: object): Promise<void> {
    FW.setLoadTimeStart('login_showSdkLogin');
    // Has to stand before the general case without an edition, which would open the login panel.
    if (!this.sdkType && EngineUtil.onWeiXinMiniGame) {
      // The host knows the player
      await this.sdk.loginAdvance();
      FW.setLoadTimeEnd('login_showSdkLogin');
      await callback?.call(callbackCaller, true);
      return;
    }
    if (!this.sdkType) {
      // The panel receives the callback and is the one to report, so this branch doesn't call it.
      await Game.CtrlMgr.CtrlLogin.showPanalLogin({ callback, callbackCaller });
      FW.setLoadTimeEnd('login_showSdkLogin');
      return;
    }
    // `settled` turns a thrown error into an outcome, so a crash of the platform also reaches the
    // callback, as false.
    const login = (): Promise<Outcome> => settled(() => this.sdk.login());
    let failure = await login();
    // There is no limit on the tries. For `resetLogin`, `resetLogin`, undefined the platform is
    // asked three times with two pauses, and the callback hears true once.
    while (failure === 'resetLogin') {
      await Task.instance.delay(RETRY_PAUSE);
      failure = await login();
    }
    FW.setLoadTimeEnd('login_showSdkLogin');
    // Only undefined is success; an empty text counts as a failure too.
    if (failure !== undefined) this.error(failure);
    await callback?.call(callbackCaller, failure === undefined);
  }

  async loginBefore(): Promise<void> {}

  playerOffline(): void {
    this.log('playerOffline');
    this.sdk.playerOffline();
  }

  getAccountInfo(): AccountInfo | undefined {
    return this.sdk.accountInfo;
  }

  getSdkUserId(): string {
    return this.sdk.sdkUserId;
  }

  getSdkUserType(): number | undefined {
    // The kind means nothing without a link key, so it is withheld as long as the key is empty.
    return this.sdk.getSdkLinkey() ? this.sdk.getSdkUserType() : undefined;
  }

  updateSdkLinkKey(param?: unknown): Promise<void> {
    return veiled('updateSdkLinkKey', () => this.sdk.updateSdkLinkKey(param));
  }

  async updateSdkLinkKeyAndSync(param?: unknown): Promise<void> {
    // Must finish first, because `syncAccountInfo` reads the link key from the adapter and does
    // nothing without one.
    await this.updateSdkLinkKey(param);
    await this.syncAccountInfo();
  }

  /** Tells the account server which accounts of other editions belong to the player. */
  async syncAccountInfo(): Promise<void> {
    const sdkLinkey = this.sdk.getSdkLinkey();
    if (!sdkLinkey) return;
    const account = this.sdk.accountInfo;
    if (!account) {
      this.warn('userLogin accountInfo null');
      return;
    }
    const { userType, openId: linkKey } = account;
    // Pairs the account of this edition, by its type and open id, with the link key and its kind.
    const cmdUser = { id: 0n, userType, linkKey, sdkUserType: this.getSdkUserType(), sdkLinkey };
    const answer = await Game.AppNetwork.sendHttp('CmdUserPlayerSyncronizeReqMsg', { cmdUser });
    // Without an answer nothing is known, so neither text is logged.
    if (!answer) return;
    const text = answer.success ? '互通信息同步成功' : '互通信息同步失败';
    this.warn(text);
    if (FW.SdkConfig.isTestQuDao()) Game.showTip(text);
  }

  // ---- Payment ----

  async checkRemainOrder(): Promise<boolean> {
    return true;
  }

  // ---- Sharing ----

  /** Only mini-game hosts have friends to invite. */
  get isOpenInvite(): boolean {
    return EngineUtil.onQQOrWxGame;
  }

  isOpenActivityConvene(): boolean {
    const { SdkConfig } = FW;
    // A test channel opens this on its own; other channels need the yes of both the adapter and
    // the settings.
    return SdkConfig.isTestQuDao() || (this.sdk.isOpenActivityConvene() && SdkConfig.isOpenActivityConvene());
  }

  /** Answers whether the platform shares. The server counts the task in any case. */
  shareAppMessage(type: ShareType): boolean {
    // Not awaited, since the method answers at once. The request still goes out before the
    // platform is asked, because an async function runs immediately up to its first `await`.
    void this.countShare();
    const [cmdShareType, key] = SHARES[type];
    // A kind without a row is still shared, with an empty text and no picture.
    const { icon, desc = '' } = Game.RefMgr.RefShareInfo.getData(key) ?? {};
    const imageUrl = icon ? loader.locate(RefGame.urlOf(icon)) : '';
    const player = Game.ModelMgr.ModelPlayer.getCmdPlayer();
    this.log('shareAppMessage shareType', ShareType[type]);
    this.log('shareAppMessage imageUrl', imageUrl);
    const isShared = this.sdk.shareAppMessage(imageUrl, desc, {
      sharePlayerId: player?.id,
      serverId: this.getEnterServerId(),
      cmdShareType,
      img: player?.img,
      isNewUser: Game.ModelMgr.ModelServer.isNewUser ?? false,
    });
    if (!isShared) Game.showTipNotOpenNow();
    return isShared;
  }

  private async countShare(): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdShareTaskCheakReqMsg', {}, this);
    // A missing answer ends here as well, so the event goes out only after a confirmed success.
    if (answer?.result !== 'success') return;
    this.log('分享成功刷新任务');
    Game.dispatchEvent(EventCenterEventType.shareSuccess);
  }

  // ---- Ads ----

  get isOpenAd(): boolean {
    return !FW.SdkConfig.isHideAd() && this.isHaveAd();
  }

  isHaveAd(): boolean {
    const { isHaveAd, AdUnitId } = this.getRefSDKConfig() ?? {};
    // A value in the row settles it without the adapter: 1 is yes, another number is no. Null and
    // undefined both leave it open.
    if (isHaveAd != null) return isHaveAd === 1;
    // On a QQ or WeChat host a missing ad unit means no. In the remaining cases the adapter
    // decides.
    return !(EngineUtil.onQQOrWxGame && !AdUnitId) && this.sdk.isHaveAd();
  }

  showAd(...ad: Parameters<SdkBase['showAd']>): Promise<void> {
    return veiled('sdk_showAd', () => this.sdk.showAd(...ad));
  }

  // ---- Services ----

  isOpenService(): boolean {
    // A yes from the adapter outweighs the setting that hides the service.
    return this.sdk.isOpenService() || !FW.SdkConfig.isHideService();
  }

  isOpenGZH(): boolean {
    return this.sdk.isOpenGZH() || !FW.SdkConfig.isHideGZH();
  }

  isOpenSDKGZH(): boolean {
    return !!this.getRefSDKConfig()?.gzh && this.sdk.isOpenSDKGZH();
  }

  isUseTranslate(): boolean {
    // The switch must be exactly 1. After that, a test channel on the web is enough, or the
    // adapter's yes.
    if (boot._useTranslate_ !== 1) return false;
    return (FW.SdkConfig.isTestQuDao() && EngineUtil.onWeb) || this.sdk.isUseTranslate();
  }

  /** As the translation service calls it. */
  getTranslateToLanguage(): string {
    return Game.RefMgr.RefMLInfo.getData(FW.SdkConfig.getLanguage())?.language ?? 'en';
  }

  // ---- Links, clipboard and what the app keeps ----

  isUrlOK(url: string | undefined, tells = false): url is string {
    if (!url && tells) Game.showTip(FW.G_W('连接为空，无法打开'));
    // The return type lets callers use the address as a text after this check.
    return !!url;
  }

  openUrl(url: string | undefined): void {
    if (this.isUrlOK(url, true)) this.sdk.openUrl(url);
  }

  updateAppByUrl(url: string | undefined): void {
    if (this.isUrlOK(url, true)) this.sdk.updateAppByUrl(url);
  }

  copyContent(text: string): boolean {
    // The adapter comes first, and if it copies, no tip is shown from here. The browser is the
    // second way, and its result decides the tip.
    if (this.sdk.copyContent(text)) return true;
    const isCopied = browser.copy(text);
    if (isCopied) Game.showTip(FW.G_W('复制成功'));
    else Game.showTipNotOpenNow();
    return isCopied;
  }

  async setItemLocal(key: string, value: string | undefined): Promise<void> {
    // An empty text is a value and is stored; null, undefined or an empty key are passed over.
    if (key && value != null) await this.sdk.setItemLocal(key, value);
  }

  async getItemLocal(key: string): Promise<string | undefined> {
    return key ? this.sdk.getItemLocal(key) : undefined;
  }
}

/**
 * Merges with the class of the same name and has no effect at run time. It makes calls such as
 * `pay` compile, and it holds true only because the constructor assigns `themes`.
 */
export interface AppSdk extends Themes {}
