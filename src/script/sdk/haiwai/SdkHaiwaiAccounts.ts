import { isGone } from '../../../framework/base/destroyable';
import { FW } from '../../../framework/FW';
import type { Outcome } from '../../../framework/sdk/records';
import { SdkEventType } from '../../../framework/sdk/SdkBase';
import type { SdkBase } from '../../../framework/sdk/SdkBase';
import { Game } from '../../Game';
import { SdkBaseNativeEdition } from '../base/SdkBaseNativeEdition';

/** How it went when the player tied his account to a way to sign in; "taken" if that belongs to another player. */
type Binding = 'bound' | 'taken' | 'failed';

const WAYS: Readonly<Record<string, string>> = {
  facebook: 'Facebook',
  google: 'Google',
  apple: 'Apple',
  gameCenter: 'GameCenter',
};

/** A whole number of eight digits. */
const randomDigits = (): string => String(Math.floor(Math.random() * 1e8)).padStart(8, '0');

/** Accounts of the overseas shell: guests, who may tie theirs to several ways to sign in, and change to others. */
export class SdkHaiwaiAccounts extends SdkBaseNativeEdition {
  static override readonly __cname: string = 'SdkHaiwaiAccounts';

  protected override readonly loginAgain = [900, 979];

  private bindRequest: Parameters<SdkBase['getBindInfo']> | undefined;

  protected getSdkChanelId(): string {
    return '';
  }

  // ---- Login ----

  override async verifyAccount(...login: Parameters<SdkBase['verifyAccount']>): Promise<Outcome> {
    this.submitData(SdkEventType.sdk_login_ok);
    this.submitData(SdkEventType.verify_account);
    const failure = await super.verifyAccount(...login);
    if (failure === undefined) this.sendPatch();
    return failure;
  }

  protected override loginDetails() {
    const imei = this.deviceData?.deviceId ?? '';
    const other = [this.getSdkChanelId(), randomDigits(), imei].join('|');
    return { channelKey: FW.SdkConfig.getSmallChannel(), imei, other };
  }

  override sendPatch(): void {
    void this.sendMessageToNative('patch');
  }

  // ---- Other accounts ----

  /** The shell tells the outcome by a message of its own, as with all below. */
  override sendNewAccount(): void {
    void this.sendMessageToNative('getNewAccount');
  }

  override switchAccountToNative(switchAccountType: string): void {
    void this.sendMessageToNative('switchAccount', { switchAccountType });
  }

  protected tellSameAccount(): void {
    Game.showTip(FW.G_W('这是您的当前帐号'));
  }

  protected tellNoSwitch(isUnbound: boolean): void {
    if (isUnbound) this.explain(FW.G_W('您的社交帐号未连接至任何游戏进度，请核实后再次尝试。'));
    else Game.showTip(FW.G_W('切换账号失败'));
  }

  // ---- Ways to sign in ----

  override getBindInfo(...request: Parameters<SdkBase['getBindInfo']>): void {
    this.bindRequest = request;
    void this.sendMessageToNative('getBindInfo');
  }

  protected answerBindInfo(...bound: readonly boolean[]): void {
    const [callback, caller] = this.bindRequest ?? [];
    this.bindRequest = undefined;
    if (!isGone(caller)) callback?.call(caller, ...bound);
  }

  override bindAccountToNative(bindAccountType: string): void {
    void this.sendMessageToNative('bindAccount', { bindAccountType });
  }

  protected tellBinding(way: unknown, binding: Binding): void {
    const isMail = way === 'email';
    const name = WAYS[String(way)] ?? '';
    if (binding === 'bound') Game.showTip(isMail ? FW.G_W('邮件 绑定成功') : FW.G_W('{0} 绑定成功', name));
    else if (binding === 'failed') Game.showTip(isMail ? FW.G_W('邮件 绑定失败') : FW.G_W('{0} 绑定失败', name));
    else this.explain(FW.G_W('你登陆的社交账号已绑定了一个游戏账号。如果您想切换到该账号的游戏进度，请使用切换账号功能。'));
  }

  private explain(tip: string): void {
    void Game.CtrlMgr.CtrlTip.showPanelTip({ title: FW.G_W('友情提示'), tip });
  }
}
