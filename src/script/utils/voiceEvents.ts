/*
 * Numbers the steps in the life of a voice recording, from recorder through upload and download to
 * playback, and ties each number to the arguments that go with it. Whoever tells of an event and
 * whoever listens thereby agree on the same tuple.
 */
import type { Recording } from '../../framework/hostApi';

/**
 * The numbers follow from the order, 0 for recorderStart up to 15 for playVoiceFail: a member put
 * in between shifts those behind it.
 */
export enum VoiceType {
  recorderStart,
  recorderEnd,
  recorderCancel,
  recorderPause,
  recorderStop,
  recorderError,
  recorderFail,
  uploadVoice,
  uploadVoiceFail,
  uploadVoiceSucceed,
  downloadVoice,
  downloadVoiceFail,
  downloadVoiceSucceed,
  playVoice,
  playVoiceEnd,
  playVoiceFail,
}

/** A key names a recording in the storage. */
export interface VoiceEvents {
  [VoiceType.recorderStart]: [];
  [VoiceType.recorderEnd]: [key: string, recording: Recording];
  [VoiceType.recorderCancel]: [];
  [VoiceType.recorderPause]: [];
  [VoiceType.recorderStop]: [recording: Recording];
  [VoiceType.recorderError]: [error: unknown];
  [VoiceType.recorderFail]: [key: string, recording: Recording];
  [VoiceType.uploadVoice]: [recording: Recording];
  [VoiceType.uploadVoiceFail]: [];
  [VoiceType.uploadVoiceSucceed]: [key: string, recording: Recording];
  [VoiceType.downloadVoice]: [key: string];
  [VoiceType.downloadVoiceFail]: [key: string];
  [VoiceType.downloadVoiceSucceed]: [key: string];
  [VoiceType.playVoice]: [];
  [VoiceType.playVoiceEnd]: [];
  [VoiceType.playVoiceFail]: [];
}
