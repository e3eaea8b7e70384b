/*
 * Chooses once, when the instance behind the static members is made, how this device records and
 * plays spoken messages, and hands the static calls on to that proxy. Where none was chosen the
 * calls do nothing, so callers needn't ask isAdaptive first. The event proxy exists in either
 * case, so listeners can be added to it on every device.
 */
import { BaseImpl } from '../../framework/base/BaseImpl';
import { only } from '../../framework/base/only';
import { EngineUtil } from '../../framework/EngineUtil';
import { EventProxy } from '../../framework/event/EventProxy';
import { FW } from '../../framework/FW';
import { NativeVoiceChatProxy } from './NativeVoiceChatProxy';
import type { VoiceChatProxy } from './VoiceChatProxy';
import { VoiceType } from './voiceEvents';
import type { VoiceEvents } from './voiceEvents';
import { WxOrQqVoiceChatProxy } from './WxOrQqVoiceChatProxy';

export { VoiceType };

/** Spoken messages, as far as the device has them. Only the console of testers uses them. */
export class GameVoiceChatUtil extends BaseImpl {
  static override readonly __cname: string = 'GameVoiceChatUtil';

  static get instance(): GameVoiceChatUtil {
    return only(GameVoiceChatUtil);
  }

  static get eventProxy(): EventProxy<VoiceEvents> {
    return GameVoiceChatUtil.instance._eventProxy;
  }

  static get voiceChatProxy(): VoiceChatProxy | undefined {
    return GameVoiceChatUtil.instance._voiceChatProxy;
  }

  static get isAdaptive(): boolean {
    return !!GameVoiceChatUtil.voiceChatProxy;
  }

  private readonly _eventProxy = new EventProxy<VoiceEvents>();
  /**
   * Must stay below _eventProxy: fields are set in the order they are written, and choose() hands
   * that one on.
   */
  private readonly _voiceChatProxy = this.choose();

  override destroy(): void {
    this._voiceChatProxy?.destroy();
    this._eventProxy.destroy();
    super.destroy();
  }

  static recorderStart(): void {
    GameVoiceChatUtil.voiceChatProxy?.recorderStart();
  }

  static recorderStop(): void {
    GameVoiceChatUtil.voiceChatProxy?.recorderStop();
  }

  static recorderCancel(): void {
    GameVoiceChatUtil.voiceChatProxy?.recorderCancel();
  }

  static playVoice(key: string): void {
    GameVoiceChatUtil.voiceChatProxy?.playVoice(key);
  }

  /**
   * QQ and WeiXin are asked about first, so there the native device data doesn't matter. A native
   * device without that data gets no proxy.
   */
  private choose(): VoiceChatProxy | undefined {
    if (EngineUtil.onQQOrWxGame) return new WxOrQqVoiceChatProxy(this._eventProxy);
    return EngineUtil.onNative && FW.SdkConfig.nativeDeviceData?.isVoice ? new NativeVoiceChatProxy() : undefined;
  }
}
