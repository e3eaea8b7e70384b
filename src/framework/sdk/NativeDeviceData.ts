/** What the native shell tells of the device when it starts. Any of it may be missing. */
export interface NativeDeviceData {
  /** 0 for success. */
  result?: number;
  errCode?: number;
  /** "0" for none. */
  channelId?: string;
  channelCode?: string;
  channelName?: string;
  cmbiChannelId?: string;
  qudaoChannelId?: string;
  sdkVersion?: string;
  channelParameter1?: string;
  channelParameter2?: string;
  channelCustomValue?: string;
  packageName?: string;
  versionCode?: string;
  versionName?: string;
  /** Version codes of the app package: the one that its resources need, and its own. */
  lastUpdateVerCode?: number | string;
  localAppVersionCode?: number | string;
  deviceId?: string;
  model?: string;
  deviceModel?: string;
  systemVersion?: string;
  /** Code such as "CN". */
  country?: string;
  mac?: string;
  manufacturer?: string;
  simulator?: number;
  /** It can record what players say. */
  isVoice?: boolean | number;
  androidVersion?: number;
  /** Of the status bar, in pixels of the device. */
  barHeight?: number;
  isHaveAd?: number;
  isServer?: number;
  /** The back key does nothing. */
  isExitGame?: unknown;
  guid?: string;
  partnerUid?: string;
}
