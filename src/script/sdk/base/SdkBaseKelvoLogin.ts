import { bootValue } from '../../../framework/boot';
import { FW } from '../../../framework/FW';
import type { Outcome } from '../../../framework/sdk/records';
import { AsyncUtil } from '../../../framework/utils/AsyncUtil';
import { within } from '../../../framework/utils/within';
import { veiled } from '../../controller/loading/veiled';
import { Game } from '../../Game';
import { GameCollect } from '../../GameCollect';
import { AppSdkConfig } from '../AppSdkConfig';
import { PendingAnswer } from '../publisher/PendingAnswer';
import type { PublisherLogin, PublisherMessage, PublisherSdk } from '../publisher/PublisherSdk';
import { readRecord, statusOf } from '../publisher/readMessage';
import { SdkBaseApp } from './SdkBaseApp';

// Milliseconds before the SDK or the account service is asked again
const PAUSE = 999;
const LOGIN_PAUSE = 998;
// And after which it won't answer any more. Players need time to type
const LONGEST_INIT = 10_000;
const LONGEST_LOGIN = 120_000;
const LONGEST_LOOK = 15_000;

type LoginMessage = PublisherMessage & { readonly data: PublisherLogin };

/** What went wrong: in words for the player, or for the log only. */
interface Failure {
  readonly text: string;
  readonly isTold: boolean;
}

/**
 * The publisher's accounts. Its SDK answers by callbacks, and may tell by the same ones that the player has gone over to another
 * account. Its messages carry signatures of logins: no log may have more of them than status and id.
 */
export abstract class SdkBaseKelvoLogin extends SdkBaseApp {
  static override readonly __cname: string = 'SdkBaseKelvoLogin';

  /** The edition links the player's accounts by his key in all of the publisher's apps. */
  protected readonly isSdkHuTong: boolean = false;
  /** The SDK can be asked for that key. */
  protected readonly isHaveUserInfo: boolean = false;

  private readonly initAnswer = new PendingAnswer<Outcome>();
  private readonly loginAnswer = new PendingAnswer<LoginMessage | undefined>();
  private readonly userInfoAnswer = new PendingAnswer<PublisherMessage | undefined>();
  private newest: PublisherLogin | undefined;
  /** The player has logged in, and is being verified. */
  private isEntering = false;
  private checkAndChangeAccountIng = false;

  get appId(): number {
    return AppSdkConfig.instance.kelvo_appId;
  }

  get appKey(): string {
    return AppSdkConfig.instance.kelvo_appKey;
  }

  protected get publisher(): PublisherSdk | undefined {
    return bootValue('SDKDravo');
  }

  protected callSdkInit(): void {
    this.publisher!.init(this.appId, this.appKey, true);
  }

  protected callSdkLogin(): void {
    this.publisher!.login();
  }

  // ---- Start ----

  /** Called once the callbacks are in place. Goes on until the SDK has begun. */
  protected async sdkInit(): Promise<Outcome> {
    const ask = (): Promise<Outcome> => {
      const answer = this.initAnswer.waitFor(LONGEST_INIT, 'fail, sdk init silent');
      this.callSdkInit();
      return answer;
    };
    await AsyncUtil.runUntil(ask, 0, PAUSE);
    this.warn('done sdk init');
    return undefined;
  }

  readonly sdkInitCallback = (given?: unknown): void => {
    const message = readRecord<PublisherMessage>(given);
    const status = message && (statusOf(message) ?? String(message.code));
    this.log('sdkInitCallback', status);
    let failure: Outcome;
    if (status === '1') this.onBegun(message!);
    else failure = message ? 'fail, sdk init' : 'fail, sdk init msg null';
    if (failure) this.error('sdk初始化失败', failure);
    this.initAnswer.give(failure);
  };

  private onBegun({ data }: PublisherMessage): void {
    this.log('sdk初始化成功');
    this.showSdkInfo();
    if (!data) this.warn('sdk init data null');
    else if (this.isHaveQuery()) this.queryInfo = readRecord(data.query);
  }

  // ---- Login ----

  override async login(): Promise<Outcome> {
    let login: PublisherLogin | undefined;
    const ask = async (): Promise<boolean> => {
      FW.startupLog('login_sdk 1');
      const answer = this.loginAnswer.waitFor(LONGEST_LOGIN, undefined);
      this.callSdkLogin();
      login = (await answer)?.data;
      FW.startupLog('login_sdk 2');
      return !!login;
    };
    await AsyncUtil.runUntil(ask, 0, LOGIN_PAUSE);
    this.isEntering = true;
    try {
      this.takeLogin(login!);
      GameCollect.sendOpenId(this.sdkUserId);
      if (this.isSdkHuTong && !this.linkKey) await this.updateSdkLinkKey();
      this.warn('_sdkLinkey=', !!this.linkKey);
      await this.verify();
    } finally {
      this.isEntering = false;
    }
    return undefined;
  }

  readonly sdkLoginCallback = (given?: unknown): void => {
    const message = readRecord<PublisherMessage>(given);
    const status = message && statusOf(message);
    this.log('onLoginCallback', status);
    let answer: LoginMessage | undefined;
    if (!message) this.fail({ text: 'LoginCallback msg null', isTold: false });
    else if (status === '0') this.fail({ text: FW.G_W('登录取消'), isTold: true });
    else if (status !== '1') this.fail({ text: FW.G_W('登录失败'), isTold: true });
    else if (message.data?.uid == null) this.fail({ text: 'LoginCallback msg.data null', isTold: false });
    else {
      this.warn('登录成功');
      answer = message as LoginMessage;
    }
    if (this.loginAnswer.give(answer) || !answer) return;
    // Whoever logs in anew before he is verified has only changed his mind
    if (this.isEntering) this.takeLogin(answer.data);
    else void this.checkAndChangeAccount(answer);
  };

  private fail({ text, isTold }: Failure): void {
    FW.startupLog(text);
    if (isTold) Game.showTip(text);
    else this.error(text);
  }

  private takeLogin(login: PublisherLogin): void {
    const id = String(login.uid);
    if (this.sdkUserId !== id) {
      if (this.sdkUserId) this.warn('切换账号login', this.sdkUserId);
      // It links the accounts of the former player
      this.linkKey = undefined;
    }
    this.log('sdkUserId', id);
    this.sdkUserId = id;
    this.accountInfo = undefined;
    this.newest = login;
    if (this.isSdkHuTong) this.linkKey = (login.userInfo ? login.userInfo.unionId : login.unionid) ?? this.linkKey;
  }

  /** Until the operator's service knows the newest login. */
  private async verify(): Promise<void> {
    const ask = async (): Promise<Outcome> => {
      const login = this.newest!;
      const { sign, timeStamp, username } = login;
      const failure = await this.verifyAccount(String(login.uid), this.getUserType() ?? 0, sign, timeStamp, username);
      return login === this.newest ? failure : 'fail, another login';
    };
    this.warn('login verifyAccount');
    await AsyncUtil.runUntil(ask, 0, PAUSE);
  }

  // ---- Another account ----

  /** The player has logged in by the SDK's own interface. With another account the game begins anew. */
  async checkAndChangeAccount(message: PublisherMessage | undefined): Promise<void> {
    if (!message?.data) {
      this.warn(message ? 'checkAndChangeAccount loginData null' : 'checkAndChangeAccount loginData__ null');
      return;
    }
    if (this.checkAndChangeAccountIng) return;
    this.checkAndChangeAccountIng = true;
    try {
      await veiled('checkAndChangeAccount', () => this.changeTo(message.data as PublisherLogin));
    } finally {
      this.checkAndChangeAccountIng = false;
    }
  }

  private async changeTo(login: PublisherLogin): Promise<void> {
    this.log('checkAndChangeAccount');
    if (!this.sdkUserId || this.sdkUserId === String(login.uid)) return;
    this.isEntering = true;
    try {
      this.takeLogin(login);
      await this.verify();
    } finally {
      this.isEntering = false;
    }
    await this.changeAccount();
  }

  // ---- Key of the player in all apps ----

  /** Whether the player lets the host tell who he is. */
  protected async isUserInfoOpen(): Promise<boolean | undefined> {
    return false;
  }

  override async updateSdkLinkKey(param?: unknown): Promise<void> {
    const { publisher } = this;
    if (!this.isHaveUserInfo || !this.isSdkHuTong) return;
    if (!publisher?.getUserInfo || publisher.sdkInterface?.userInfo === false) return;
    if (!(await this.isUserInfoOpen())) return;
    FW.startupLog('userinfo_sdk');
    const { sdkUserId } = this;
    const taken = this.userInfoAnswer.wait().then((answer) => {
      const { userInfo } = answer?.data ?? {};
      // It may come when somebody else plays
      if (userInfo && this.sdkUserId === sdkUserId) this.linkKey = userInfo.unionId;
    });
    publisher.getUserInfo(param);
    await within(LONGEST_LOOK, taken);
    FW.startupLog('userinfo_sdk');
    this.warn('_sdkLinkey', !!this.linkKey);
  }

  readonly sdkUserInfoCallback = (given?: unknown): void => {
    const message = readRecord<PublisherMessage>(given);
    const status = message && statusOf(message);
    this.log('onUserInfoCallback', status);
    const isOk = status === '1' && !!message?.data;
    if (isOk) this.warn('用户信息成功');
    else if (!message) this.fail({ text: 'UserInfoCallback msg null', isTold: false });
    else if (status === '1') this.fail({ text: 'UserInfoCallback msg.data null', isTold: false });
    else this.fail({ text: FW.G_W('用户信息失败'), isTold: true });
    this.userInfoAnswer.give(isOk ? message : undefined);
  };
}
