/*
 * Shows a tip for what happens to voice recordings and plays the last finished one again. The two
 * functions meet in the stored key alone: the end of a recording writes it and playLastVoice reads
 * it, so playing needs no listener to be there.
 */
import { storage } from '../../../../engine';
import { GameVoiceChatUtil, VoiceType } from '../../../utils/GameVoiceChatUtil';
import { Game } from '../../../Game';

/** Under which the device keeps the key of the last recording. */
const ENTRY = '_testVoice_';

const show = (tip: string): void => void Game.CtrlMgr.CtrlTip.showPanelTip({ tip });

/** Tells what becomes of recordings as long as the listener is there. */
export function tellOfVoices(listener: object): void {
  const { eventProxy } = GameVoiceChatUtil;
  eventProxy.addListener(VoiceType.recorderEnd, listener, (key, recording) => {
    storage.set(ENTRY, key);
    show([`voiceKey:${key}`, ...Object.entries(recording).map(([name, value]) => `${name}:${value}`)].join('\n'));
  });
  // A cancelled recording leaves the stored key as it is, so the one before it can still be
  // played.
  eventProxy.addListener(VoiceType.recorderCancel, listener, () => show('recorderCancel'));
  eventProxy.addListener(VoiceType.downloadVoiceFail, listener, (key) => show(`downloadVoiceFail voiceKey:${key}`));
  eventProxy.addListener(VoiceType.downloadVoiceSucceed, listener, (key) => show(`downloadVoiceSucceed voiceKey:${key}`));
}

export function playLastVoice(): void {
  const key = storage.get(ENTRY);
  // Without a stored key there is nothing to play, and the player isn't called.
  if (!key) return Game.showTip('木有声音');
  Game.showTip(`播放录音 voiceKey:${key}`);
  GameVoiceChatUtil.playVoice(key);
}
