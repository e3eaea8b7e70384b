import { clock } from '../../../engine';
import { isGone } from '../../../framework/base/destroyable';
import { Func } from '../../../framework/Func';
import { FW } from '../../../framework/FW';
import { closeLayer, openLayer } from '../../../framework/gsm/layer';
import type { Outcome } from '../../../framework/sdk/records';
import type { SdkBase } from '../../../framework/sdk/SdkBase';
import type { ShellMessage } from '../../../framework/sdk/shell';
import { AsyncUtil } from '../../../framework/utils/AsyncUtil';
import { RETRY_PAUSE } from '../../../framework/utils/retryPause';
import { EventCenterEventType } from '../../controller/EventCenter';
import { Game } from '../../Game';
import { CLOSED_EARLY } from '../videoAds';
import { SdkBaseNative, textOf } from './SdkBaseNative';

const COVER = 'nativeLogin';
const COVER_ORDER = 10_000;
const VERIFY_TRIES = 3;
/** The player wants to see the shell's login again. */
const AGAIN = 979;
/** The store's answer when the player has gone back. */
const CALLED_OFF = 1;
/** Milliseconds for an ad: the shell tells only of its end, and the client may go on behind it. */
const LONGEST_AD = 120_000;

type AdRequest = Parameters<SdkBase['showAd']>;

/** Editions whose accounts and ads are the shell's. */
export class SdkBaseNativeEdition extends SdkBaseNative {
  static override readonly __cname: string = 'SdkBaseNativeEdition';

  /** Results of a login that begin it again, and of an ad that mean there was none. */
  protected readonly loginAgain: readonly number[] = [AGAIN];
  protected readonly noAd: readonly number[] = [404];

  private newest: ShellMessage | undefined;
  private verifying: Promise<Outcome> = Promise.resolve(undefined);
  private ad: AdRequest | undefined;

  // ---- Login ----

  override async login(): Promise<Outcome> {
    const answer = await this.awaitLogin();
    const result = Func.toNum(answer?.result);
    if (answer && result === 0) {
      this.onNativeLogin();
      this.takeAccount(answer);
      return this.verifyLogin(answer);
    }
    if (result !== undefined && this.loginAgain.includes(result)) return 'resetLogin';
    Game.showTip(FW.G_W('登录失败'));
    return `sdk login fail${textOf(answer?.result) ?? ''}`;
  }

  /** A tap beside the shell's view begins anew. What the shell answers after that reaches nobody. */
  private async awaitLogin(): Promise<ShellMessage | undefined> {
    const cover = openLayer(COVER, COVER_ORDER);
    try {
      return await new Promise((resolve, reject) => {
        cover.on('click', this, () => resolve({ result: AGAIN }));
        this.sendMessageToNative('login').then(resolve, reject);
      });
    } finally {
      closeLayer(cover);
    }
  }

  /** Before the account is verified. */
  protected onNativeLogin(): void {}

  /** The shell's player may be another one now. */
  protected takeAccount({ uid, guid }: ShellMessage): void {
    const id = textOf(uid) ?? '';
    if (this.sdkUserId && this.sdkUserId !== id) this.warn('切换账号login', this.sdkUserId);
    this.sdkUserId = id;
    this.accountInfo = undefined;
    this.setDeviceData({ guid: textOf(guid) });
  }

  /** One after the other, so that the account of the newest login is the last one to be set; its end counts for all. */
  private async verifyLogin(login: ShellMessage): Promise<Outcome> {
    this.newest = login;
    const verifying = this.verifying.then(() => this.verify(login));
    this.verifying = verifying;
    const outcome = await verifying;
    return this.newest === login ? outcome : this.verifying;
  }

  private async verify(login: ShellMessage): Promise<Outcome> {
    this.accountInfo = undefined;
    const { uid, sign, timeStamp, username } = login;
    const ask = (): Promise<Outcome> | true =>
      this.newest !== login ||
      this.verifyAccount(
        textOf(uid),
        this.getUserType() ?? 0,
        textOf(sign) ?? '',
        timeStamp as number | string | undefined,
        textOf(username),
      );
    const failure = await AsyncUtil.runUntil(ask, VERIFY_TRIES, RETRY_PAUSE);
    if (failure !== undefined && this.newest === login) this.tellUnverified(failure);
    return failure;
  }

  protected tellUnverified(failure: string): void {
    Game.showTip(failure);
  }

  /** The player has chosen another account in the shell: the game goes on with that, or at the login scene. */
  protected async changeTo(login: ShellMessage): Promise<void> {
    this.takeAccount(login);
    this.setDeviceData({ partnerUid: textOf(login.chanelId) });
    const failure = await this.verifyLogin(login);
    if (this.newest === login) await this.changeAccount(failure !== undefined);
  }

  /** Whoever is still being verified has left, too. */
  protected override async logout(): Promise<void> {
    await this.verifying;
    await this.changeAccount();
  }

  private setDeviceData(data: { guid?: string; partnerUid?: string }): void {
    Object.assign((FW.SdkConfig.nativeDeviceData ??= {}), data);
  }

  // ---- Payment ----

  /** What to tell a player who hasn't paid. */
  protected payFailure(answer: ShellMessage | undefined): string {
    return Func.toNum(answer?.result) === CALLED_OFF ? FW.G_W('充值取消') : FW.G_W('充值失败');
  }

  // ---- Ads ----

  override async showAd(...ad: AdRequest): Promise<void> {
    this.requestAd(ad);
  }

  protected requestAd(ad: AdRequest, fields?: object): void {
    this.ad = ad;
    void this.sendMessageToNative('ad', fields);
    clock.clear(this, this.giveUpAd);
    clock.unscaledOnce(LONGEST_AD, this, this.giveUpAd);
  }

  /** One that comes after all is told of as well. */
  private giveUpAd(): void {
    this.tellNoAd();
    this.endAd(CLOSED_EARLY);
  }

  private tellNoAd(): void {
    Game.showTip(FW.G_W('暂未找到新的广告'));
  }

  protected override adFinish({ result }: ShellMessage): void {
    const code = Func.toNum(result);
    if (code === undefined) return;
    clock.clear(this, this.giveUpAd);
    if (this.noAd.includes(code)) this.tellNoAd();
    this.endAd(code);
  }

  protected endAd(code: number): void {
    const [, caller, method, param] = this.ad ?? [];
    // Nobody may wait for it any more
    if (!isGone(caller)) (method as ((...results: unknown[]) => unknown) | undefined)?.call(caller, Math.trunc(code), param);
    Game.dispatchEvent(EventCenterEventType.AdFinish);
  }
}
