/*
 * Builds the record that servers get about the device, by laying sources over one another: first
 * the defaults, then the mini-game host or the browser's platform, last the native shell. A later
 * source wins wherever it names a field, even with an empty text.
 */
import { platform } from '../../../engine';
import { logSink } from '../../../framework/base/log';
import { EngineUtil } from '../../../framework/EngineUtil';
import { FW } from '../../../framework/FW';
import { miniGame } from '../../../framework/sdk/miniGame';

/** What servers are told of the device; texts that aren't known stay as they are here. */
const UNKNOWN = {
  mac: 'mac',
  imei: '',
  mobileNumber: 'mobileNumber',
  systemVersion: 'systemVersion',
  systemName: 'browser',
  mobileModel: '',
  networkType: '',
  scene: '',
  shareTicket: '',
  pt: '',
  fromAppId: '',
  appType: 'web',
};

export type Device = typeof UNKNOWN;

export function readDevice(): Device {
  const device = { ...UNKNOWN, ...(EngineUtil.onQQOrWxGame ? toldByHost() : { systemName: systemName() }) };
  if (EngineUtil.onNative) {
    const { systemVersion, imei, mac, appType, mobileModel } = Object.assign(device, toldByShell());
    logSink.write('log', `dviceInfo = ${[systemVersion, imei, mac, appType, mobileModel].join('|')}`);
  }
  // Comes last, so it replaces whichever `appType` was set before.
  if (EngineUtil.onWeiXinWeb) device.appType = 'wx_web';
  return device;
}

function systemName(): string {
  if (platform.ios) return 'ios';
  if (platform.android) return 'android';
  return platform.windowsPhone ? 'wp' : 'browser';
}

/**
 * Launch facts may be missing altogether; each field then becomes an empty text, and `systemName`
 * loses its default 'browser'. `scene` goes through String, so a number such as 1001 is sent as
 * '1001'.
 */
function toldByHost(): Partial<Device> {
  const { system = '', brand = '', networkType = '', scene = '', ...launch } = miniGame()?.facts ?? {};
  const { shareTicket = '', pt = '', fromAppId = '' } = launch;
  return {
    systemName: system,
    mobileModel: brand,
    networkType,
    scene: String(scene),
    shareTicket,
    pt,
    fromAppId,
    appType: EngineUtil.onQQMiniGame ? 'qq' : 'wx',
  };
}

/**
 * `imei` carries the shell's `deviceId`.
 */
function toldByShell(): Partial<Device> {
  const { mac = '', deviceId = '', systemVersion = '', model = '' } = FW.SdkConfig.nativeDeviceData ?? {};
  return { mac, imei: deviceId, systemVersion, mobileModel: model, appType: 'app' };
}
