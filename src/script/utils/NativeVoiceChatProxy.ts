import { VoiceChatProxy } from './VoiceChatProxy';

/** The native shell has no recorder for the client yet. */
export class NativeVoiceChatProxy extends VoiceChatProxy {
  static override readonly __cname: string = 'NativeVoiceChatProxy';

  recorderStart(): void {}
  recorderStop(): void {}
  recorderCancel(): void {}
  playVoice(_key: string): void {}
}
