import { Func } from '../../framework/Func';
import { FW } from '../../framework/FW';
import type { NativeDeviceData } from '../../framework/sdk/NativeDeviceData';
import type { Outcome } from '../../framework/sdk/records';
import type { SdkBase } from '../../framework/sdk/SdkBase';
import type { ShellMessage } from '../../framework/sdk/shell';
import { Game } from '../Game';
import type { Customer } from './haiwai/customer';
import { SdkBaseHaiwai } from './SdkBaseHaiwai';
import { settings } from './settings';

/** Results of the start that only mean that nobody can pay: the store on the device is missing or too old. */
const NO_STORE: readonly unknown[] = [89_997, 89_998];
/** The way to sign in belongs to another player, or to none. */
const TAKEN: readonly unknown[] = [405, 406];
const UNBOUND = 407;

const isOn = (value: unknown): boolean => Func.toNum(value) === 1;

/** The overseas app for Android. */
export class SdkHaiwai_Native extends SdkBaseHaiwai {
  static override readonly __cname: string = 'SdkHaiwai_Native';

  /** What the store sells, as the shell has told last. */
  tlLocalGoodsList: unknown = [];

  private isStoreMissing = false;

  // ---- Start ----

  protected override checkInitOK(answer: ShellMessage | undefined): Outcome {
    const failure = super.checkInitOK(answer);
    this.isStoreMissing = failure !== undefined && NO_STORE.includes(Func.toNum(answer?.errCode));
    if (!this.isStoreMissing) return failure;
    this.showGoogleFailTip();
    return undefined;
  }

  protected override initOk(data: NativeDeviceData): void {
    super.initOk(data);
    const { overseasTitle: fallbackUserId, videoAppKey: appKey } = settings;
    void this.sendMessageToNative('initIronSource', { appKey, fallbackUserId });
  }

  /** The shell shows it, since the game may not have begun yet. */
  private showGoogleFailTip(): void {
    this.sendShowTip(
      FW.SdkConfig.isLanguageCN()
        ? 'GooglePlay支付服务不可用，建议将GooglePlay商店版本更新至最新。'
        : 'Google Play payment unavailable. Please update Google Play app store to the latest version. ',
    );
  }

  protected override getSdkChanelId(): string {
    return this.deviceData?.channelId ?? '';
  }

  // ---- Account ----

  protected override async switchAccount(login: ShellMessage): Promise<void> {
    if (isOn(login.isCurAccount)) this.tellSameAccount();
    else if (Func.toNum(login.result) === 0) await this.changeTo(login);
    else await this.changeAccount();
  }

  protected override switchAccountError({ errCode }: ShellMessage): void {
    this.tellNoSwitch(Func.toNum(errCode) === UNBOUND);
  }

  protected override async logout(): Promise<void> {}

  protected override bindInfo({ email, google, facebook }: ShellMessage): void {
    this.answerBindInfo(isOn(email), isOn(google), isOn(facebook));
  }

  protected override bindAccount({ bindType, errCode, result }: ShellMessage): void {
    if (isOn(result)) this.tellBinding(bindType, 'bound');
    else this.tellBinding(bindType, TAKEN.includes(Func.toNum(errCode)) ? 'taken' : 'failed');
  }

  // ---- Payment ----

  protected override payFailedShow(): void {
    if (this.isStoreMissing) this.showGoogleFailTip();
  }

  protected override consoleLogInAndroid(text: string): void {
    void this.sendMessageToNative('console', { console: text });
  }

  sendGetLocalGoodsList(): void {
    void this.sendMessageToNative('getLocalGoodsList');
  }

  sendGetLocalGoodsWithRegistID(): void {
    void this.sendMessageToNative('getLocalGoodsWithRegistID');
  }

  sendGetSubItemsWithRegistID(): void {
    void this.sendMessageToNative('getSubItemsWithRegistID');
  }

  getGoodsList(): void {
    void this.sendMessageToNative('getGoodsList');
  }

  protected override getLocalGoodsList({ result }: ShellMessage): void {
    this.tlLocalGoodsList = result;
  }

  // ---- Reports ----

  override sendAdjustEvent(key: string): void {
    this.tellAdjust(key, 0, '');
  }

  protected override sendChargeAdjustEvent(price: number): void {
    this.tellAdjust(settings.adjustPaymentToken, price, 'USD');
  }

  private tellAdjust(key: string, money: number, currency: string): void {
    void this.sendMessageToNative('adjustEvent', { key, money, currency, otherKey: '', otherValue: '' });
  }

  // ---- Customer service ----

  protected override sendsetAIHelpInfo({ id, language, name, server }: Customer): void {
    const player = { userName: name, userId: id, serverId: server, SDKLanguage: language };
    void this.sendMessageToNative('setAIHelpInfo', { name: settings.overseasTitle, ...player });
  }

  protected override sendShowFAQs({ id, level, server, vip }: Customer, payments: string): void {
    const player = { playerUid: id, serverId: server, vip, tracked_charged: payments, character_level: level };
    void this.sendMessageToNative('showFAQs', player);
  }

  protected override sendShowElva({ id, level, name, server, vip }: Customer, payments: string): void {
    const player = { playerName: name, playerUid: id, serverId: server, vip, tracked_charged: payments, character_level: level };
    void this.sendMessageToNative('showElva', { ...player, showConversationFlag: '1' });
  }

  // ---- Ads, ratings and sharing ----

  override async showAd(...ad: Parameters<SdkBase['showAd']>): Promise<void> {
    this.requestAd(ad, { placementName: this.placementOf(ad) });
  }

  sendGoToRate(): void {
    void this.sendMessageToNative('goToRate');
  }

  sendGoToRateWithDialog(): void {
    void this.sendMessageToNative('goToRateWithDialog');
  }

  sendGetRateTimes(): void {
    void this.sendMessageToNative('getRateTimes');
  }

  protected override FbShare({ result }: ShellMessage): void {
    Game.showTip(isOn(result) ? FW.G_W('分享成功') : FW.G_W('分享失败'));
  }

  sendShowTip(tip: string): void {
    void this.sendMessageToNative('showTip', { tip });
  }
}
