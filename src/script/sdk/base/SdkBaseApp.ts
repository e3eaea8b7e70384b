/*
 * Answers for the adapters built on it who the user is to the SDK, whether purchases are open, and
 * how text gets to the clipboard. The first comes from AppSdkConfig, the second from the channel's
 * switches and the device. The purchase button and the purchase itself both ask isPayOpen, so they
 * can't disagree. Copying goes from the choice of a host by name to the host's object, and a
 * subclass may enter at a later step.
 */
import { boot } from '../../../framework/boot';
import type { HostApi } from '../../../framework/hostApi';
import { EngineUtil } from '../../../framework/EngineUtil';
import { FW } from '../../../framework/FW';
import { SdkBase } from '../../../framework/sdk/SdkBase';
import { Game } from '../../Game';
import { AppSdkConfig } from '../AppSdkConfig';

/** What the adapters of the game's editions share. */
export class SdkBaseApp extends SdkBase {
  static override readonly __cname: string = 'SdkBaseApp';

  override getSdkSimpleName(): string | undefined {
    return AppSdkConfig.instance.getSdkSimpleName();
  }

  override getUserType(): number | undefined {
    return AppSdkConfig.instance.getUserType();
  }

  override getSdkUserType(): number | undefined {
    return AppSdkConfig.instance.getSdkUserType();
  }

  /** Logs the player out, by default as far as the login scene. */
  changeAccount(toLogin = true): Promise<void> {
    return Game.GameUtil.changeAccount(toLogin);
  }

  // ---- Payment ----

  /** Why the player can't pay. */
  getIosPayTip(): string {
    return this.channelTip() ?? FW.G_W('暂未开放!');
  }

  getIosPayTip2(): string {
    return this.channelTip() ?? FW.G_W('支付异常,请联系客服!');
  }

  /**
   * Gives undefined when the channel sets no tip, and the callers then use their own text.
   */
  private channelTip(): string | undefined {
    const { iosPayTip } = FW.SdkConfig;
    return iosPayTip && FW.G_W(iosPayTip);
  }

  /**
   * The reason is logged at each refusal, but the player sees it only if tells is true.
   */
  override isCanPay(tells = false): boolean {
    if (this.isPayOpen()) return true;
    const reason = this.getIosPayTip();
    this.warn(reason);
    if (tells) Game.showTip(reason);
    return false;
  }

  override isShowPayBtn(): boolean {
    return this.isPayOpen();
  }

  private isPayOpen(): boolean {
    const channel = FW.SdkConfig;
    // Comes first, so that a test build can pay even where the channel hides payment.
    if (channel.isCanPayTest) return true;
    if (channel.isHidePay() || !this.isSdkCanPay()) return false;
    // Only on an Apple device in WeiXin does the channel have to open payment expressly; elsewhere
    // isShowPay isn't asked.
    return !(EngineUtil.onWeiXinMiniGame && EngineUtil.onIOS) || channel.isShowPay();
  }

  // ---- Clipboard ----

  override copyContent(text: string): boolean {
    if (EngineUtil.onNative) return false;
    if (EngineUtil.onWeiXinMiniGame) return this.copyContentByObjStr('wx', text);
    if (EngineUtil.onQQMiniGame) return this.copyContentByObjStr('qq', text);
    return this.copyContentByObjStr('qg', text);
  }

  copyContentByObjStr(name: 'wx' | 'qq' | 'qg', text: string): boolean {
    const api = boot[name];
    if (api) return this.copyContentByObj(api, text);
    this.warn(`copyContent_ null: ${name}`);
    return false;
  }

  /** The player hears of it when the host has done it. */
  copyContentByObj(api: Pick<HostApi, 'setClipboardData'>, text: string): boolean {
    if (!api.setClipboardData) {
      this.warn('setClipboardData null');
      return false;
    }
    // WeiXin reads the text from data, quick games from text, so it is passed under both names.
    // The true below means only that the host was asked.
    api.setClipboardData({ data: text, text, success: () => Game.showTip(FW.G_W('复制成功')) });
    return true;
  }
}
