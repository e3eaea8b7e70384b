/*
 * Adds to overseas payments the reports, customer service, push tokens, ad placements and friends.
 * Most of it sends messages to the native shell without waiting for an answer; push tokens come
 * the other way and are passed on to the game server. Token and player may arrive in either order,
 * so both firebaseToken and greet try to send the token. Subclasses supply the customer service
 * messages.
 */
import { settled } from '../../framework/base/result';
import { SdkEventType } from '../../framework/sdk/SdkBase';
import type { SdkBase, SubmittedData } from '../../framework/sdk/SdkBase';
import type { ShellMessage } from '../../framework/sdk/shell';
import { Game } from '../Game';
import { GameCollect } from '../GameCollect';
import { textOf } from './base/SdkBaseNative';
import { countPayments, getCustomer, isTalking } from './haiwai/customer';
import type { Customer } from './haiwai/customer';
import { SdkHaiwaiPaying } from './haiwai/SdkHaiwaiPaying';

const ANY_PLACEMENT = 'DefaultRewardedVideo';

/** What the overseas apps for Android and iOS share. */
export abstract class SdkBaseHaiwai extends SdkHaiwaiPaying {
  static override readonly __cname: string = 'SdkBaseHaiwai';

  protected override readonly noAd = [404, 405];

  /** Under which the device can be told something while the game is closed. Shells know it before the player has entered. */
  private pushToken: string | undefined;

  override getSdkGameChannel(): string {
    return this.deviceData?.cmbiChannelId ?? '';
  }

  override getSdkVersion(): string {
    return this.deviceData?.sdkVersion ?? '';
  }

  // ---- Reports ----

  override submitData(event: SubmittedData): void {
    // A number is turned back into its enum name, so SdkEventType.enter_mainScene gives
    // "_enter_mainScene". A text is used as it is.
    const key = `_${typeof event === 'number' ? SdkEventType[event] : event}`;
    const [eventCode] = GameCollect._tlSdkPhylum[key] ?? [];
    if (!eventCode) {
      // Nobody overseas wants to know how roles get on
      this.log(`submitData: ${event}`);
      return;
    }
    // Reached only by events that have a code, so the greeting too depends on the entry for
    // enter_mainScene.
    if (event === SdkEventType.enter_mainScene) this.greet();
    GameCollect.collect_haiwaiSdk(key);
    void this.sendMessageToNative('printGameEventLog', { eventCode });
  }

  /** Tells the services who is in the game now. */
  private greet(): void {
    // Without a customer the help service is skipped, but the token is still tried.
    const customer = getCustomer();
    if (customer) this.sendsetAIHelpInfo(customer);
    void this.sendfirebaseTokenToServer();
  }

  // ---- Customer service ----

  protected abstract sendsetAIHelpInfo(customer: Customer): void;
  protected abstract sendShowFAQs(customer: Customer, payments: string): void;
  protected abstract sendShowElva(customer: Customer, payments: string): void;

  override isOpenService(): boolean {
    return true;
  }

  override openService(): boolean {
    const customer = getCustomer();
    if (!customer) return false;
    // The payments are counted after openService has already answered true, so the caller learns
    // nothing of a later failure.
    void settled(async () => {
      const payments = await countPayments();
      if (isTalking(customer)) this.sendShowElva(customer, payments);
      else this.sendShowFAQs(customer, payments);
    });
    return true;
  }

  // ---- Messages to the device ----

  protected override async firebaseToken({ token }: ShellMessage): Promise<void> {
    // Kept even when no customer is known yet, since greet sends it later.
    this.pushToken = textOf(token);
    if (getCustomer()) await this.sendfirebaseTokenToServer();
  }

  private async sendfirebaseTokenToServer(): Promise<void> {
    const { pushToken: token } = this;
    // greet may come before the shell has told a token; then firebaseToken sends it on arrival.
    if (!token) return;
    if (await Game.AppNetwork.sendQuiet('CmdPlayerPushTokenUpdateReqMsg', { token })) this.log('Firebase Token push success');
  }

  protected override firebaseMessage({ message }: ShellMessage): void {
    if (message) this.log('收到推送消息');
  }

  // ---- Ads ----

  protected placementOf([type]: Parameters<SdkBase['showAd']>): string {
    // Falls back when there is no row for the edition and also when its row has no unit for this
    // type.
    return Game.AppSdk.getRefSDKConfig()?.AdUnitId?.[type] ?? ANY_PLACEMENT;
  }

  // ---- Friends ----

  sendFbInvite(message: string): void {
    void this.sendMessageToNative('FbInvite', { message });
  }

  sendFbShare(): void {
    void this.sendMessageToNative('FbShare');
  }

  sendGetFacebookFriends(): void {
    void this.sendMessageToNative('getFacebookFriends');
  }
}
