import { BaseImpl } from '../base/BaseImpl';
import { boot } from '../boot';
import { EngineUtil } from '../EngineUtil';
import { FW } from '../FW';
import { AsyncUtil } from '../utils/AsyncUtil';
import { writeJson } from '../utils/json';
import { RETRY_PAUSE } from '../utils/retryPause';
import { accountStore } from './accountStore';
import type { LocalAccount } from './accountStore';
import type { AccountInfo, Outcome, PayOrder, ShareData } from './records';

/** Points on the way from the start into the game that platforms want to hear of. */
export enum SdkEventType {
  open_game,
  open_engine,
  load_skin,
  sdk_login,
  sdk_login_ok,
  sdk_loginInfo_ok,
  account_login,
  account_login_ok,
  onpen_create_role,
  onpen_select_serverList,
  click_login,
  load_skin_ok,
  connect_server,
  create_role,
  load_role,
  load_finish,
  enter_mainScene,
  start_load_res,
  end_load_res,
  show_notice,
  close_notice,
  verify_account,
  click_server_list,
  close_server_list,
  check_forced_update,
  check_network,
  check_update,
  show_change_loading_ani,
  close_change_loading_ani,
  start_opening_cg,
  skip_opening_cg,
  end_opening_cg,
}

/** A point of the way, or an event of a role. */
export type SubmittedData = SdkEventType | 'CreateRole' | 'EnterGame' | 'RoleUplevel';

/** Services write ids as texts or as numbers, which may be long ones. */
type Id = string | number | bigint;

interface VerifyAnswer {
  readonly returnCode?: number | string;
  readonly timestamp?: number | string;
  readonly serverSign?: string;
  readonly openId?: Id;
  readonly other?: unknown;
}

interface OrderAnswer {
  readonly code?: number;
  /** A text says why there is no order. */
  readonly msg?: { readonly queryId?: Id } | string;
}

const ORDER_TRIES = 2;
/** Of a verification that the service doesn't answer. */
export const UNVERIFIED = 'fail verifyAccount error';

/**
 * What the client may ask of the platform that it runs on. An adapter overrides what its platform offers; the answers here are
 * right for a platform that lacks it.
 */
export class SdkBase extends BaseImpl {
  static override readonly __cname: string = 'SdkBase';

  playerName: string | undefined;
  accountInfo: AccountInfo | undefined;
  /** The player's id at the platform. */
  sdkUserId = '';

  /** With what the platform has launched the client. */
  protected queryInfo: Readonly<Record<string, unknown>> | undefined;
  /** Key under which the platform knows the player in all its apps. */
  protected linkKey: string | undefined;
  protected deviceId = 'imei';
  /** The platform shows a waiting view of its own during a payment. */
  protected payLoading = false;
  /** The publisher's code of each point of the way; later points have none. */
  protected readonly funnelCodes: readonly number[] = [
    10000, 20000, 25000, 30000, 30001, 40000, 50000, 60000, 70000, 75000, 80000, 90000, 90100, 90200, 90300, 90400, 90500,
  ];

  // ---- Start ----

  /** Tried again until it succeeds. */
  async init(): Promise<Outcome> {
    return undefined;
  }

  /** A text stops the start: a new version is on its way. */
  async checkForUpdate(): Promise<Outcome> {
    return undefined;
  }

  getQueryInfo(): Readonly<Record<string, unknown>> | undefined {
    return this.queryInfo;
  }

  isHaveQuery(): boolean {
    return false;
  }

  /** Name of the channel, where the platform decides on it. */
  getGameChannelId(): string | undefined {
    return undefined;
  }

  getSdkGameChannel(): string | undefined {
    return undefined;
  }

  getSdkVersion(): string | undefined {
    return undefined;
  }

  /** Whether the screen has a notch; nothing when the platform can't tell. */
  async isLiuhai(): Promise<boolean | undefined> {
    return undefined;
  }

  /** Whether this platform may show the game for its reviewers. */
  isSwitchCheckGame(): boolean {
    return false;
  }

  // ---- Account ----

  getUserType(): number | undefined {
    return 0;
  }

  getSdkUserType(): number | undefined {
    return undefined;
  }

  getSdkLinkey(): string | undefined {
    return this.linkKey;
  }

  async updateSdkLinkKey(_param?: unknown): Promise<void> {}

  getSdkOpenId(): string {
    return 'pc_001';
  }

  getLocalAccountInfo(): Promise<LocalAccount | undefined> {
    return accountStore.read();
  }

  setLocalAccountInfo(account: string, password: string): Promise<void> {
    return accountStore.save(account, password);
  }

  async registAccount(_userName: string, _password: string): Promise<Outcome> {
    return undefined;
  }

  async loginAccount(_userName: string, _password: string): Promise<string> {
    return '';
  }

  async loginAdvance(): Promise<Outcome> {
    return undefined;
  }

  /** "resetLogin" asks to be called again a little later. */
  async login(_userName?: string, _password?: string): Promise<Outcome> {
    return undefined;
  }

  playerOffline(): void {}

  /** Asks the operator's service whether a login is genuine; only then is there an account. */
  async verifyAccount(
    openId: Id | undefined,
    userType: number,
    sign: string,
    timestamp?: number | string,
    username?: string,
  ): Promise<Outcome> {
    this.dataPlacement(SdkEventType.sdk_login_ok);
    const question = {
      msgType: '12',
      serverId: 0,
      userType,
      openId: String(openId ?? ''),
      sign,
      timestamp,
      channelKey: FW.SdkConfig.gameConfig?.channelCode,
      ver: FW.SdkConfig.updateConfig?.verCode,
      imei: this.deviceId,
      other: '',
      mobileModel: '',
      mobileNumber: '',
      ...this.loginDetails(),
    };
    const answer = await this.askAboutAccount(writeJson(question));
    if (!answer) return UNVERIFIED;
    const code = answer.returnCode ?? 'null';
    // Accounts without an id would all be one
    if (Number(code) !== 1 || !answer.openId) {
      this.error(`登录验证失败: ${code}`);
      return `Account verification failed: ${code}`;
    }
    const { timestamp: time, serverSign: token = '', openId: verified, other } = answer;
    this.accountInfo = { timestamp: time, token, openId: String(verified), userType, username, other };
    this.log('登录验证成功');
    this.dataPlacement(SdkEventType.sdk_loginInfo_ok);
    return undefined;
  }

  /** What a platform tells the service of a login in other words. */
  protected loginDetails(): { readonly channelKey?: string; readonly imei?: string; readonly other?: string } {
    return {};
  }

  private async askAboutAccount(question: string): Promise<VerifyAnswer | undefined> {
    const template = FW.SdkConfig.gameConfig?.checkUserLoginUrl;
    // The address itself carries the signature of the login
    this.log(`verifyAccount ${template}`);
    if (!template) return undefined;
    const data = boot._notEncodeURI_ === 1 ? question : encodeURIComponent(question);
    FW.setLoadTimeStart('login_verifyAccount');
    const address = template.replace('$jsonData', () => data);
    const answer = await FW.Http.post<VerifyAnswer>(address, undefined, true, false);
    FW.setLoadTimeEnd('login_verifyAccount');
    return answer;
  }

  // ---- Payment ----

  /** Name of the platform at the payment service. */
  getSdkSimpleName(): string | undefined {
    return EngineUtil.onWeiXinMiniGame ? 'midas' : FW.SdkConfig.getSmallChannel();
  }

  /** Whether the platform can take payments at all. */
  isSdkCanPay(): boolean {
    return true;
  }

  /** Whether the player may pay now, who hears the reason if not. */
  isCanPay(_tells = false): boolean {
    return true;
  }

  isShowPayBtn(): boolean {
    return true;
  }

  hasPayLoading(): boolean {
    return this.payLoading;
  }

  isCheckUserInfo(): boolean {
    return false;
  }

  /** Before a payment; a text ends it. */
  async checkUserInfo(_description?: string): Promise<Outcome> {
    return undefined;
  }

  /** Gives the order its number. An order without one has failed. */
  async createOrder(order: PayOrder): Promise<PayOrder> {
    if (!order.payurl) {
      this.error('充值连接 param.payurl = null ');
      return order;
    }
    const form = { sdkSimpleName: this.getSdkSimpleName() ?? '', common: JSON.stringify(this.describeOrder(order)) };
    order.queryId = order.refusal = undefined;
    const ask = async (): Promise<boolean> => {
      const answer = await FW.Http.post<OrderAnswer>(`${order.payurl}/create`, form);
      const { code, msg } = answer ?? {};
      if (typeof msg === 'string') order.refusal = msg;
      else if (Number(code) === 1 && msg?.queryId) order.queryId = String(msg.queryId);
      if (!order.queryId) this.warn(answer ? '获取订单失败1' : '获取订单失败2');
      // It would refuse it again
      return !!(order.queryId || order.refusal);
    };
    await AsyncUtil.runUntil(ask, ORDER_TRIES, RETRY_PAUSE);
    this.log('返回订单数据', JSON.stringify(order));
    return order;
  }

  private describeOrder({ serverid, playerId, linkId, payExtra }: PayOrder): object {
    const sdkLinkKey = this.getSdkLinkey();
    return {
      serverId: serverid,
      playerId,
      linkId,
      bigChannel: FW.SdkConfig.getBigChannel(),
      smallChannel: FW.SdkConfig.getSmallChannel(),
      smallChannelPack: FW.SdkConfig.getSmallChannelPack(),
      openId: this.accountInfo?.openId,
      userType: this.accountInfo?.userType,
      sdkUserType: sdkLinkKey ? this.getSdkUserType() : null,
      sdkLinkKey,
      payExtra,
    };
  }

  /** "nopay" where the platform takes no payments, "payfinish" when it goes on by itself; another text says what failed. */
  async pay(_order: PayOrder, _callback?: () => void, _caller?: object): Promise<Outcome> {
    return 'nopay';
  }

  async checkRemainOrder(..._values: unknown[]): Promise<boolean> {
    return true;
  }

  // ---- The app at its platform ----

  show(_info?: unknown): void {}

  hide(): void {}

  isCanExitApp(): boolean {
    return false;
  }

  exitApp(): void {
    this.warn('exitApp');
  }

  restartApp(): void {}

  openUrl(_url: string): void {}

  // Accounts that belong to the shell of the app

  /** Tells once by which ways to sign in the account is known, unless the caller is gone by then. */
  getBindInfo(_callback: (...bound: readonly boolean[]) => unknown, _caller: object): void {}

  bindAccountToNative(_way: string): void {}

  switchAccountToNative(_way: string): void {}

  /** Begins anew as a guest. */
  sendNewAccount(): void {}

  updateAppByUrl(_url: string): void {}

  navigateToMiniProgram(_appId: unknown, _path?: unknown): void {}

  /** Answers whether the text was copied. */
  copyContent(_text: string): boolean {
    return false;
  }

  async setItemLocal(_key: string, _value: string): Promise<void> {}

  async getItemLocal(_key: string): Promise<string | undefined> {
    return undefined;
  }

  /** Writes what the platform offers to the log. */
  showSdkInfo(): void {}

  sendPatch(): void {}

  // ---- Services ----

  isOpenService(): boolean {
    return false;
  }

  openService(_param?: unknown): boolean {
    return false;
  }

  /** The official account of the game, and below that of the publisher. */
  isOpenGZH(): boolean {
    return false;
  }

  openGZH(_param?: unknown): boolean {
    return false;
  }

  isOpenSDKGZH(): boolean {
    return false;
  }

  openSDKGZH(_param?: unknown): boolean {
    return false;
  }

  isOpenActivityCdKey(): boolean {
    return FW.SdkConfig.isOpenActivityCdKey();
  }

  isOpenActivityConvene(): boolean {
    return EngineUtil.onQQOrWxGame;
  }

  shareAppMessage(_imageUrl: string, _title: string, _data: ShareData): boolean {
    return false;
  }

  isHaveAd(): boolean {
    return false;
  }

  /** Completes when the ad has ended. */
  async showAd(
    _type: number,
    _caller: object | null,
    _method: (...results: never[]) => unknown,
    _param?: unknown,
  ): Promise<void> {}

  isUseTranslate(): boolean {
    return FW.SdkConfig.isUseTranslate();
  }

  getTranslateToLanguage(): string {
    return 'zh';
  }

  // ---- Minor protection ----

  isNeedAntiAddiction(): boolean {
    return FW.SdkConfig.isNeedAntiAddiction();
  }

  /** By rules of the client. */
  isMyAntiAddiction(): boolean {
    return String(FW.SdkConfig.getAntiAddictionType()) === '1';
  }

  /** By somebody else's service. */
  isOtherAntiAddiction(): boolean {
    return this.isNeedAntiAddiction() && !this.isMyAntiAddiction();
  }

  /** Whether the platform asks for the player's name itself. */
  showAntiAddiction(): boolean {
    return false;
  }

  // ---- Reports ----

  submitData(_data: SubmittedData): void {}

  submitDataBalance(): void {}

  submitDataGuild(): void {}

  isOpenDataPlacement(): boolean {
    return false;
  }

  /** Answers whether the platform took it. */
  dataPlacement(_point: SdkEventType): boolean {
    return false;
  }

  async uploadUserInfo2(_info: unknown): Promise<void> {}

  sdkGetUserInfo(_param?: unknown): void {}

  /** Scores that friends on the platform can see. */
  sendCloudStorge(_values: Readonly<Record<string, string | number>>): void {}

  sendAdjustEvent(_token: string): void {}
}
