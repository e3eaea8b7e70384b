import { AppGamePanel } from '../../base/AppGamePanel';
import { Game } from '../../Game';
import { SceneLogin } from './SceneLogin';

export interface LoginParam {
  /** Told after each attempt whether the player is logged in, and of a form that he closes instead. */
  readonly callback?: (success: boolean) => unknown;
  readonly callbackCaller?: object;
}

type Request = (account: string, password: string) => Promise<void>;

/** Registers accounts of our own and logs them in, where no platform does. */
export class PanelLogin extends AppGamePanel {
  static override readonly __cname: string = 'PanelLogin';

  override hasBackground = false;

  private _callback: LoginParam['callback'];
  private _callbackCaller: object | undefined;
  /** A request is under way. */
  private isClick = false;
  private isLoggedIn = false;

  override getComUrl() {
    return 'ui://login/组件_登录_注册' as const;
  }

  override playOpenMusic(): void {}
  override playCloseMusic(): void {}

  init({ callback, callbackCaller }: LoginParam): void {
    const { com } = this;
    this._callback = callback;
    this._callbackCaller = callbackCaller;
    com.tm('背景').icon = SceneLogin.background;
    com.tm('按钮_注册').setClick(this, this.onClickRegist);
    com.tm('按钮_登录').setClick(this, this.onClickLogin);
    void this.fillIn();
  }

  /** What this device remembers may come late, or never. The player may have begun to type by then. */
  private async fillIn(): Promise<void> {
    const known = await Game.AppSdk.sdk.getLocalAccountInfo();
    if (!known || this.isDestroyed()) return;
    const [name, password] = [this.com.tm('文本输入_账号'), this.com.tm('文本输入_密码')];
    name.text ||= known.account;
    if (name.text === known.account) password.text ||= known.password;
  }

  override async closePanel(): Promise<void> {
    await super.closePanel();
    if (!this.isLoggedIn) this.report(false);
  }

  private report(success: boolean): void {
    void this._callback?.call(this._callbackCaller, success);
  }

  private onClickRegist(): Promise<void> {
    return this.request(async (account, password) => {
      Game.showTip((await Game.AppSdk.sdk.registAccount(account, password)) ?? 'Your account is ready');
    });
  }

  private onClickLogin(): Promise<void> {
    return this.request(async (account, password) => {
      const { AppSdk } = Game;
      const failure = await AppSdk.login(account, password);
      if (AppSdk.sdk.accountInfo) await this.finish(account, password);
      else {
        Game.showTip(failure || 'Login failed');
        this.report(false);
      }
    });
  }

  private async finish(account: string, password: string): Promise<void> {
    this.isLoggedIn = true;
    await Game.AppSdk.sdk.setLocalAccountInfo(account, password);
    void this.closePanel();
    Game.showTip('Welcome!');
    this.report(true);
  }

  /** One at a time, and only with both fields filled in. */
  private async request(send: Request): Promise<void> {
    const account = this.com.tm('文本输入_账号').text;
    const password = this.com.tm('文本输入_密码').text;
    if (!account || !password) return Game.showTip(account ? 'Please enter password' : 'Please enter account');
    if (this.isClick) return Game.showTipWait();
    this.isClick = true;
    try {
      await send(account, password);
    } finally {
      this.isClick = false;
    }
  }
}
