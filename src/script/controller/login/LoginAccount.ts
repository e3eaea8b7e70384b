import { BaseImpl } from '../../../framework/base/BaseImpl';
import { FW } from '../../../framework/FW';
import { SdkEventType } from '../../../framework/sdk/SdkBase';
import { Game } from '../../Game';
import { GameCollect } from '../../GameCollect';
import { LoginUtil } from './LoginUtil';

interface Place {
  readonly destroyed: boolean;
  /** The account server may have selected another server. */
  refreshServer(): void;
  onAccount(): void;
}

/** Logs the player in on the login scene: at the platform, then with its account at the account server. */
export class LoginAccount extends BaseImpl {
  static override readonly __cname: string = 'LoginAccount';

  isSdkLogining = false;
  /** The last attempt at the platform has ended, well or not. */
  isLoginOnce = false;
  private isFirstLogin = true;

  constructor(private readonly place: Place) {
    super();
  }

  /** Completes when the platform has answered, or when its form is open; then the form answers later. */
  async showSdkLogin(): Promise<void> {
    if (this.isSdkLogining) {
      this.warn('isSdkLogining');
      Game.showTipWait();
      return;
    }
    const { AppSdk } = Game;
    this.isSdkLogining = true;
    this.isLoginOnce = false;
    AppSdk.dataPlacement(SdkEventType.sdk_login);
    AppSdk.submitData(SdkEventType.sdk_login);
    AppSdk.sendAdjustEvent('Login');
    if (this.isFirstLogin) AppSdk.sendAdjustEvent('New_Login');
    this.isFirstLogin = false;
    await AppSdk.showSdkLogin(this.sdkLoginSuccess, this);
  }

  async sdkLoginSuccess(success: boolean): Promise<void> {
    const { place } = this;
    if (place.destroyed) return;
    try {
      if (success) await this.useAccount();
    } finally {
      if (!place.destroyed) {
        this.isSdkLogining = false;
        this.isLoginOnce = true;
      }
    }
  }

  private async useAccount(): Promise<void> {
    GameCollect.collect('login');
    const account = Game.AppSdk.getAccountInfo();
    if (!account) return;
    GameCollect.sendOpenId(account.openId);
    // Nothing of the former account may be left, also when the account server doesn't answer now
    if (account.openId !== Game.ModelMgr.ModelServer.userOpenId) await Game.GameUtil.changeAccount(false);
    await this.accountLogin();
    if (!this.place.destroyed) this.place.onAccount();
  }

  /** Completes with nothing, or with the failure. */
  async accountLogin(): Promise<string | undefined> {
    Game.AppSdk.dataPlacement(SdkEventType.account_login);
    GameCollect.collect('account_login');
    const answer = await LoginUtil.instance.userLogin();
    if (answer) {
      Game.AppSdk.dataPlacement(SdkEventType.account_login_ok);
      GameCollect.collect('account_login_result', 'ok');
      if (!this.place.destroyed) this.place.refreshServer();
      return undefined;
    }
    const failure = 'fail, UserLogin';
    this.warn(failure);
    Game.showTip(Game.AppNetwork.refusal || FW.G_W('用户登录失败'));
    GameCollect.collect('account_login_result', 'fail');
    return failure;
  }
}
