import { boot } from '../../framework/boot';
import { FW } from '../../framework/FW';
import type { NativeDeviceData } from '../../framework/sdk/NativeDeviceData';
import type { SdkBase } from '../../framework/sdk/SdkBase';
import type { ShellMessage } from '../../framework/sdk/shell';
import { Game } from '../Game';
import { textOf } from './base/SdkBaseNative';
import type { Customer } from './haiwai/customer';
import { SdkBaseHaiwai } from './SdkBaseHaiwai';
import { settings } from './settings';

/** The way to sign in belongs to another player, or to none. */
const TAKEN: readonly unknown[] = ['405', '406'];
const UNBOUND = '407';

/** Anything but "0" says yes. */
const isOn = (value: unknown): boolean => value != null && value !== '0';

/** The overseas app for iOS, whose shell tells all numbers as texts. */
export class SdkHaiwai_iOS extends SdkBaseHaiwai {
  static override readonly __cname: string = 'SdkHaiwai_iOS';

  protected override initOk(data: NativeDeviceData): void {
    super.initOk(data.channelName ? { ...data, channelCode: data.channelName } : data);
  }

  protected override getSdkChanelId(): string {
    return this.deviceData?.qudaoChannelId ?? '';
  }

  override async isLiuhai(): Promise<boolean | undefined> {
    const { barHeight } = this.deviceData ?? {};
    return barHeight == null ? undefined : barHeight > 0;
  }

  override isOpenActivityCdKey(): boolean {
    return boot._iosTs_ !== 1 && super.isOpenActivityCdKey();
  }

  consoleLogInIOS(text: string): void {
    void this.sendMessageToNative('log', { console: text });
  }

  sendLogToIOS(message: string): void {
    void this.sendMessageToNative('log', { message });
  }

  // ---- Account ----

  protected override async switchAccount(login: ShellMessage): Promise<void> {
    if (login.isCurAccount === '1') this.tellSameAccount();
    else if (login.result === '0') await this.changeTo(login);
  }

  protected override switchAccountError({ errCode }: ShellMessage): void {
    this.tellNoSwitch(errCode === UNBOUND);
  }

  protected override bindInfo({ apple, email, facebook, gameCenter, google }: ShellMessage): void {
    this.answerBindInfo(isOn(email), isOn(google), isOn(facebook), isOn(apple), isOn(gameCenter));
  }

  protected override bindAccount({ bindType, errCode, result, uid, username }: ShellMessage): void {
    if (result !== '0') {
      this.tellBinding(bindType, TAKEN.includes(errCode) ? 'taken' : 'failed');
      return;
    }
    this.sdkUserId = textOf(uid) ?? this.sdkUserId;
    if (this.accountInfo) this.accountInfo = { ...this.accountInfo, username: textOf(username) };
    this.tellBinding(bindType, 'bound');
  }

  // ---- Payment and reports ----

  override isShowPayBtn(): boolean {
    return !FW.SdkConfig.isHidePay();
  }

  override sendAdjustEvent(key: string): void {
    void this.sendMessageToNative('adjustEvent', { key });
  }

  protected override sendChargeAdjustEvent(price: number): void {
    void this.sendMessageToNative('adjustEventCharge', { key: settings.adjustPaymentToken, money: price, currency: 'USD' });
  }

  // ---- Customer service ----

  protected override sendsetAIHelpInfo({ id, language, name, server }: Customer): void {
    void this.sendMessageToNative('initAIHelp', { serverId: server, username: name, language, userId: id });
  }

  protected override sendShowFAQs(customer: Customer, payments: string): void {
    this.openDesk('showLocalFAQ', customer, payments);
  }

  protected override sendShowElva(customer: Customer, payments: string): void {
    this.openDesk('showRobotChat', customer, payments);
  }

  private openDesk(desk: string, { id, level, server, vip }: Customer, payments: string): void {
    const player = { playerId: id, vip, serverId: server, tracked_charged: payments, level };
    void this.sendMessageToNative(desk, { ...player, isShow: '1' });
  }

  // ---- Ads, ratings and sharing ----

  /** Its videos have sounds of their own. */
  override async showAd(...ad: Parameters<SdkBase['showAd']>): Promise<void> {
    Game.CtrlMgr.CtrlMusic.pauseLastMusic();
    this.requestAd(ad, { placement: this.placementOf(ad) });
  }

  protected override endAd(code: number): void {
    Game.CtrlMgr.CtrlMusic.playLastMusic();
    super.endAd(code);
  }

  showAppStoreRating(): void {
    void this.sendMessageToNative('appStoreRating');
  }

  protected override FbShare({ result }: ShellMessage): void {
    Game.showTip(result === '0' ? FW.G_W('分享成功') : FW.G_W('分享失败'));
  }
}
