import { loader } from '../../engine';
import { EngineUtil } from '../EngineUtil';
import { FW } from '../FW';
import { Func } from '../Func';
import { BuildSettings } from './BuildSettings';
import { isTrue, isUnderReview } from './channelDocument';
import type { ExtendChannelConfig, GameConfig, Setting } from './channelDocument';

const SERVERS_IN_AREA = 10;
const MOST_ROLES = 3;

/** What the operator has set for the channel: its game configuration, and the switches that extend it. */
export abstract class ChannelSettings extends BuildSettings {
  static override readonly __cname: string = 'ChannelSettings';

  /** There once the channel's configuration is loaded. */
  gameConfig: GameConfig | undefined;

  protected isRelease = true;
  private formerServers: readonly string[] | undefined;

  // ---- Game configuration ----

  getValueByGameConfig<K extends keyof GameConfig>(key: K): GameConfig[K] {
    return this.gameConfig?.[key];
  }

  readonly getBigChannel = (): string | undefined => this.gameConfig?.partitionKey;
  readonly getChannelCode = (): string | undefined => this.gameConfig?.channelCode;
  readonly getPayUrl = (): string => this.gameConfig?.payUrl ?? '';
  readonly getBridgeUrl = (): string | undefined => this.gameConfig?.bridgeUrl;
  readonly getNoticeUrl = (): string => this.gameConfig?.noticeUrl ?? '';
  readonly getIapProduceIdsUrl = (): string => this.gameConfig?.iapProduceIdsUrl ?? '';

  getSmallChannel(): string | undefined {
    const name = this.gameConfig?.smallChannelSimpleName;
    if (!name) this.error('smallChannelSimpleName null');
    return name;
  }

  // ---- Switches ----

  private get extended(): ExtendChannelConfig | undefined {
    return this.gameConfig?.extendChannelConfig;
  }

  getValueByExtendChannelConfig<K extends string>(key: K): ExtendChannelConfig[K] {
    return this.extended?.[key];
  }

  isValueTrueByExtendChannelConfig(key: string): boolean {
    return isTrue(this.extended?.[key]);
  }

  isValueNullOrTrueByExtendChannelConfig(key: string): boolean {
    return this.extended?.[key] == null || this.isValueTrueByExtendChannelConfig(key);
  }

  /** Nothing for an empty text. */
  private text(key: string): string | undefined {
    const value = this.extended?.[key];
    return value == null || value === '' ? undefined : String(value);
  }

  private number(key: string): number | undefined {
    return Func.toNum(this.extended?.[key]);
  }

  private isOn(...keys: string[]): boolean {
    return keys.some((key) => this.isValueTrueByExtendChannelConfig(key));
  }

  // Servers

  /** Address of the account server. */
  readonly getGcUrl = (): string | undefined => this.text('center_url');
  readonly isNetSSL = (): boolean => this.isOn('isSSL');
  /** How many servers an area of the server list has. */
  readonly getServerListCount = (): number => this.number('serverListCount') || SERVERS_IN_AREA;
  /** Ids of the servers that need the former package of the client. They stay as they were first read. */
  readonly getFormerServerList = (): readonly string[] =>
    (this.formerServers ??= this.text('formerServerList')?.split(/[\s,]+/)) ?? [];

  /** Game servers are reached by IP address, not by name. */
  isChannelConnectIp(): boolean {
    if (this.isValueTrueByExtendChannelConfig('connectIp')) return true;
    return !this.isValueTrueByExtendChannelConfig('connectName') && !isTrue(this.record.connectName);
  }

  // Payment

  readonly isOpenIosIap = (): boolean => this.isOn('isOpenIosIap');
  readonly isOpenAndroidIap = (): boolean => this.isOn('isOpenAndroidIap');
  readonly isHidePay = (): boolean => this.isOn('hidePay', ...this.perSystem('HidePay'));

  isShowPay(): boolean {
    const local = this.record.showPay;
    const isLocal = local != null && local !== '';
    if (isLocal) this.log(`localShowPay: ${local}`);
    const keys = ['showPay', ...this.perSystem('ShowPay')];
    const value = isLocal ? local : keys.map((key) => this.extended?.[key]).find((each) => each != null);
    return String(value) === '2' || (isTrue(value) && this.isRelease);
  }

  get iosPayTip(): string | undefined {
    return this.text('iosPayTip');
  }

  private perSystem(key: string): string[] {
    if (EngineUtil.onAndroid) return [`android${key}`];
    return EngineUtil.onIOS ? [`ios${key}`] : [];
  }

  // Versions

  /** False while a store reviews the build. */
  readonly isReleaseVersion = (): boolean => this.isRelease;
  /** Address of a new app package. */
  readonly getApkUrl = (): string | undefined => this.text('apkUrl');
  /** Version code of the app in its store, -1 for an unknown one. */
  readonly getAppVersionCode = (): number => this.number('appStoreVersion') ?? -1;
  readonly isSwitchCheckGame = (): boolean => isUnderReview(this.extended);

  /** Asks the player to get a new app package. */
  get tryAppUpdateTip(): string | undefined {
    return this.text('updateAppTip');
  }

  // Accounts

  readonly getAntiAddictionType = (): Setting | undefined => this.extended?.antiAddiction;

  isNeedAntiAddiction(): boolean {
    const type = this.getAntiAddictionType();
    return type != null && type !== false && String(type) !== '0';
  }

  /** How many roles an account may have in the channel. */
  get createPlayerLimitNum(): number {
    return this.number('createPlayerLimitNum') || MOST_ROLES;
  }

  // What players see

  readonly getTestMode = (): boolean => this.isOn('testMode');
  readonly isHideAd = (): boolean => this.isOn('hideAd');
  readonly isHideService = (): boolean => this.isOn('hideService');
  /** Official account of the game. */
  readonly isHideGZH = (): boolean => this.isOn('hideGZH');
  readonly isHideSDKGZH = (): boolean => this.isOn('hideSDKGZH');
  readonly getGzhIconPath = (): string | undefined => this.text('gzhIconPath');
  readonly isOpenActivityCdKey = (): boolean => this.isValueNullOrTrueByExtendChannelConfig('activityCdKey');
  readonly isOpenActivityConvene = (): boolean => this.isOn('openActivityShare');
  readonly isShowVipShop = (): boolean => !this.isOn('hideVipShop');
  readonly isShowNewCrazyBtn = (): boolean => !this.isOn('hideNewCrazy');
  readonly isCloseVIPPkg = (): boolean => this.isOn('closeVIPPkg');
  readonly isUseTranslate = (): boolean => !this.isOn('hideTranslate');
  readonly getQuestionnaireUrl = (): string => this.text('questionnaireUrl') ?? '';
  readonly getUrlBasePath = (): string | undefined => this.text('urlBasePath');
  readonly getShareMenuTitle = (): string => this.text('shareTitle') ?? FW.G_W('霜岭纪元.大吉大利,一起吃鸡');
  readonly getShareMenuImageUrl = (): string =>
    this.text('shareImageUrl') ?? loader.basePath + loader.resolve('res/public/share_logo.jpg');

  get qqNotice(): string {
    return this.text('qqNotice') ?? '';
  }

  get cstomerServiceNotice(): string {
    return this.text('cstomerServiceNotice') ?? '';
  }
}
