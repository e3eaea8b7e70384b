/*
 * Records speech with the host's recorder, uploads it, and plays recordings by their keys.
 * Starting, stopping and cancelling merely note a state and ask the recorder; what follows is
 * decided in the listeners that the constructor registers. Playing prefers the file on the device
 * and downloads it otherwise. Music pauses when either begins and is resumed once the recorder has
 * stopped or failed, or the sound is over.
 */
import { clock, sound } from '../../engine';
import { boot } from '../../framework/boot';
import type { Recorder, Recording } from '../../framework/hostApi';
import { EngineUtil } from '../../framework/EngineUtil';
import type { EventProxy } from '../../framework/event/EventProxy';
import { Http } from '../../framework/net/Http';
import { Game } from '../Game';
import { isSafe, VoiceFiles } from './VoiceFiles';
import { VoiceChatProxy } from './VoiceChatProxy';
import { VoiceType } from './voiceEvents';
import type { VoiceEvents } from './voiceEvents';

type State = 'idle' | 'start' | 'stop' | 'cancel' | 'pause';

/**
 * Takes both alphabets of base64 and up to two signs of padding. Empty text, line breaks and a
 * leading `data:` with its colon don't match.
 */
const BASE64 = /^[\w+/-]+={0,2}$/;

/** Mini games record with their host, and keep recordings in a storage and as files of the device. */
export class WxOrQqVoiceChatProxy extends VoiceChatProxy {
  static override readonly __cname: string = 'WxOrQqVoiceChatProxy';

  private readonly _recorderManager: Recorder | undefined;
  private readonly files: VoiceFiles | undefined;
  /**
   * What was last asked of the recorder. `stopped` uses it up, so a second stop without a new
   * start uploads nothing.
   */
  private _recorerState: State = 'idle';
  /** What the player wants to hear. */
  private _currVoiceKey = '';

  constructor(private readonly events: EventProxy<VoiceEvents>) {
    super();
    const host = EngineUtil.onQQMiniGame ? boot.qq : boot.wx;
    // A host without a recorder or files leaves these undefined: recording then does nothing, and
    // playing ends in `playVoiceFail`.
    const recorder = host?.getRecorderManager?.();
    this._recorderManager = recorder;
    const files = host?.getFileSystemManager?.();
    this.files = files && new VoiceFiles(files, host?.env?.USER_DATA_PATH ?? '');
    recorder?.onStart(() => events.dispatchEvent(VoiceType.recorderStart));
    recorder?.onPause(() => this.paused());
    recorder?.onStop((recording) => this.stopped(recording));
    recorder?.onError((error) => this.failed(error));
  }

  private get storage(): string {
    return `${boot._voiceHost_ ?? ''}/storage`;
  }

  // ---- Recording ----

  recorderStart(): void {
    this.silence();
    this._recorerState = 'start';
    this._recorderManager?.start({ format: 'mp3' });
  }

  recorderStop(): void {
    this._recorerState = 'stop';
    this._recorderManager?.stop();
  }

  recorderCancel(): void {
    // The host has one call for stopping and cancelling, so this state alone keeps the recording
    // from being uploaded.
    this._recorerState = 'cancel';
    this._recorderManager?.stop();
  }

  private paused(): void {
    this._recorerState = 'pause';
    this.events.dispatchEvent(VoiceType.recorderPause);
    // A paused recording isn't continued. The stop that this asks for arrives in `stopped` as a
    // cancelled one.
    this.recorderCancel();
  }

  private stopped(recording: Recording): void {
    // Read before the event, since a listener may start the next recording and change the state.
    const state = this._recorerState;
    this._recorerState = 'idle';
    this.events.dispatchEvent(VoiceType.recorderStop, recording);
    // A recording that the host ends by itself is still in the state `start`, and is uploaded like
    // one that the player stopped.
    if (state === 'cancel') this.events.dispatchEvent(VoiceType.recorderCancel);
    else if (state !== 'idle') clock.frameOnce(1, this, this.uploadVoice, [recording]);
    Game.CtrlMgr.CtrlMusic.playLastMusic();
  }

  private failed(error: unknown): void {
    this._recorerState = 'idle';
    this.events.dispatchEvent(VoiceType.recorderError, error);
    Game.CtrlMgr.CtrlMusic.playLastMusic();
  }
  /** It is kept on this device, too, so that the player can hear himself at once. */
  private async uploadVoice(recording: Recording): Promise<void> {
    const { events } = this;
    events.dispatchEvent(VoiceType.uploadVoice, recording);
    const text = await this.files?.read(recording.tempFilePath);
    // Missing or malformed text makes `key` falsy without a request. What is sent is the base64
    // text itself, not the bytes that it stands for.
    const key = text && BASE64.test(text) && (await Http.instance.posBuffer<string>(`${this.storage}/save_voice`, bytesOf(text)));
    if (!key) return events.dispatchEvent(VoiceType.uploadVoiceFail);
    events.dispatchEvent(VoiceType.uploadVoiceSucceed, key, recording);
    // The upload has succeeded by now, so a failed copy ends in `recorderFail` after
    // `uploadVoiceSucceed`.
    const isKept = isSafe(key) && ((await this.files?.copy(recording.tempFilePath, key)) ?? false);
    events.dispatchEvent(isKept ? VoiceType.recorderEnd : VoiceType.recorderFail, key, recording);
  }

  // ---- Playing ----

  async playVoice(key: string): Promise<void> {
    this.silence();
    this.events.dispatchEvent(VoiceType.playVoice);
    this._currVoiceKey = key;
    // An unsuitable key reaches neither the disk nor the server.
    const isThere = isSafe(key) && ((await this.files?.has(key)) || (await this.downloadVoice(key)));
    // He may want to hear another one by now
    if (this._currVoiceKey !== key) return;
    if (isThere) this.play(key);
    else this.end(VoiceType.playVoiceFail);
  }

  private async downloadVoice(key: string): Promise<boolean> {
    const { events } = this;
    events.dispatchEvent(VoiceType.downloadVoice, key);
    const url = `${this.storage}/get_voice?file_name=${encodeURIComponent(key)}`;
    const text = await Http.instance.post<string>(url, undefined, false);
    const isKept = !!text && ((await this.files?.write(key, text)) ?? false);
    events.dispatchEvent(isKept ? VoiceType.downloadVoiceSucceed : VoiceType.downloadVoiceFail, key);
    return isKept;
  }

  private play(key: string): void {
    // Music or another sound may have begun during the download.
    this.silence();
    // `files` is there: without it neither `has` nor a download could have led here.
    sound.playSound(this.files!.pathOf(key), 1, () => this.end(VoiceType.playVoiceEnd));
  }

  private end(event: VoiceType.playVoiceEnd | VoiceType.playVoiceFail): void {
    Game.CtrlMgr.CtrlMusic.playLastMusic();
    this.events.dispatchEvent(event);
  }

  private silence(): void {
    Game.CtrlMgr.CtrlMusic.pauseLastMusic();
    sound.stopSounds();
  }
}

const bytesOf = (text: string): Uint8Array<ArrayBuffer> => new TextEncoder().encode(text);
