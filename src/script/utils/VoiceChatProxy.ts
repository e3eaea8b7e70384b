import { BaseImpl } from '../../framework/base/BaseImpl';

/** What a device can do with spoken messages. All of it is told as events of `GameVoiceChatUtil`. */
export abstract class VoiceChatProxy extends BaseImpl {
  static override readonly __cname: string = 'VoiceChatProxy';

  abstract recorderStart(): void;
  abstract recorderStop(): void;
  /** Forgets what has been said. */
  abstract recorderCancel(): void;
  abstract playVoice(key: string): unknown;
}
