import { EngineUtil } from '../EngineUtil';
import { FW } from '../FW';
import { askHost } from '../hostApi';
import { HttpQueue } from '../net/HttpQueue';
import { AsyncUtil } from '../utils/AsyncUtil';
import { RETRY_PAUSE } from '../utils/retryPause';
import { TimeUtil } from '../utils/TimeUtil';
import { WxUtil } from '../utils/WxUtil';
import { invitationOf, queryOf } from './invitation';
import type { Outcome, ShareData } from './records';
import { SdkBase } from './SdkBase';

const SESSION_TRIES = 9;
/** Channel of the first edition, whose accounts are of an own kind. */
const FIRST_CHANNEL = 'wxxcx-wxxcx-01';

const textOf = (record: object | undefined): string => (record ? JSON.stringify(record) : '');

/** What all editions on the host of WeiXin's mini games can do without a publisher. */
export class WxSdkBase extends SdkBase {
  static override readonly __cname: string = 'WxSdkBase';

  /** Milliseconds of the wall clock at which somebody first asked who the player is. */
  private firstAsked: number | undefined;

  protected get host(): WxUtil {
    return WxUtil.instance;
  }

  // ---- Account ----

  async loginWithNoAuth(): Promise<Outcome> {
    return undefined;
  }

  override loginAdvance(): Promise<Outcome> {
    return this.loginWithNoAuth();
  }

  override getUserType(): number {
    return FW.SdkConfig.gameConfig?.channelCode === FIRST_CHANNEL ? 100 : 10000;
  }

  override async isLiuhai(): Promise<boolean | undefined> {
    return this.host.hasNotch;
  }

  /**
   * Has the host tell by a code who the player is, and the operator's service find out what it means. A code is good for one
   * question only. Zero tries mean no end.
   */
  protected verifyLogin(tries: number): Promise<Outcome> {
    const attempt = async (): Promise<Outcome> => {
      const { result, failure } = await askHost(this.host.api, 'login', {});
      if (result?.code) return this.verifyAccount('', this.getUserType(), result.code, TimeUtil.time2String2(Date.now()), '');
      const failed = failure ? 'fail wx.login f' : `fail wx.login s: ${result?.errMsg}`;
      this.warn(failed);
      return failed;
    };
    return AsyncUtil.runUntil(attempt, tries, RETRY_PAUSE);
  }

  async checkSession(): Promise<boolean> {
    const { failure } = await askHost(this.host.api, 'checkSession', {});
    this.log(`检查session 是否有效[${!failure}]`);
    return !failure;
  }

  /** Proves to the payment service that it is the player who pays; nothing when he can't be logged in. */
  async getSessionKey(): Promise<string | undefined> {
    const isValid = await this.checkSession();
    if (!isValid && (await this.verifyLogin(SESSION_TRIES))) return undefined;
    const key = this.accountInfo?.other;
    return typeof key === 'string' && key ? key : undefined;
  }

  /** Stands for the player before he is logged in. */
  getTemporaryOpenId(): string {
    if (this.accountInfo) return this.accountInfo.openId;
    const { facts } = this.host;
    if (!facts) return `wx_${Date.now()}`;
    this.firstAsked ??= Date.now();
    return [facts.scene, facts.pt, facts.system, facts.wxVersion, this.firstAsked].join('_');
  }

  override getSdkOpenId(): string {
    return this.getTemporaryOpenId();
  }

  /** Tells the operator once for each account of the device by what the player has come. */
  async wxActiveInfo(): Promise<void> {
    const { host, accountInfo } = this;
    const active = await host.getStorage('wxActive');
    if (!accountInfo || !active.isRead) return;
    const { openId, userType } = accountInfo;
    const former = await host.getStorage('oldOpenId');
    if (former.isRead && !former.data) await host.setStorage('oldOpenId', active.data || openId);

    const address = FW.SdkConfig.getBridgeUrl();
    const { facts } = host;
    if (!address || !facts || active.data === openId) return;
    const { scene = '', shareTicket = '', pt = '', fromAppId = '', networkType = '' } = facts;
    const { brand = '', model = '', system = '', wxVersion = '', path = '' } = facts;
    const launch = { scene, shareTicket, pt, fromAppId, networkType };
    const device = { brand, model, system, wxVersion };
    const rest = { query: textOf(facts.query), extraData: textOf(facts.extraData), path };
    HttpQueue.send('get', `${address}/client/wxActive.do`, { userType, openId, ...launch, ...device, ...rest });
    await host.setStorage('wxActive', openId);
  }

  // ---- Payment ----

  /** The host takes no payments on Apple's phones. */
  override isCanPay(): boolean {
    return !EngineUtil.onIOS;
  }

  override isShowPayBtn(): boolean {
    return this.isCanPay();
  }

  // ---- Services ----

  override sendCloudStorge(values: Readonly<Record<string, string | number>>): void {
    const entries = Object.entries(values).map(([key, value]) => ({ key, value: String(value) }));
    void this.host.setUserCloudStorage(entries);
  }

  override isHaveAd(): boolean {
    return true;
  }

  override shareAppMessage(imageUrl: string, title: string, data: ShareData): boolean {
    const query = queryOf(invitationOf(data, this.accountInfo));
    // The host doesn't tell what becomes of it
    this.host.api?.shareAppMessage?.({ title, imageUrl, query });
    return true;
  }
}
