/*
 * Gathers facts about the engine, the host, the channel, the screen, the game and the native
 * shell, and turns them into rows for the report. Five functions each give their facts as tuples,
 * and `deviceRows` joins them in a fixed order and formats them in one place. Everything is read
 * anew with each call, so the rows show the state at that moment and do not follow later changes.
 */
import { client, engineVersion, fonts, loader, measuring, platform, readsPvrtc, stage } from '../../../../../engine';
import { boot } from '../../../../../framework/boot';
import { EngineUtil } from '../../../../../framework/EngineUtil';
import { FW } from '../../../../../framework/FW';
import type { NativeDeviceData } from '../../../../../framework/sdk/NativeDeviceData';
import { Game } from '../../../../Game';
import type { ReportRow } from './ReportRow';

/** Of what the shell of the app tells. */
const NATIVE = [
  'channelParameter1',
  'channelParameter2',
  'channelCustomValue',
  'channelId',
  'channelCode',
  'channelName',
  'packageName',
  'versionCode',
  'versionName',
  'androidVersion',
  'barHeight',
  'manufacturer',
] as const satisfies readonly (keyof NativeDeviceData)[];

/**
 * All values after the label land in one text, parted by spaces, and a missing one reads `null`:
 * `['a', 'b', 1, undefined]` becomes the title `a` with the text `b: 1 null`.
 */
type Fact = readonly [title: string, label: string, ...values: (string | number | boolean | undefined)[]];

/** On what the client runs, in which size, and for which channel. */
export const deviceRows = (): ReportRow[] =>
  [...platformFacts(), ...channelFacts(), ...screenFacts(), ...gameFacts(), ...nativeFacts()].map(
    ([title, label, ...values]) => ({ title, text: `${label}: ${values.map((value) => value ?? 'null').join(' ')}` }),
  );

/**
 * Rows with two values show first what the engine found and then what `EngineUtil` says, so that a
 * difference between them can be seen: `onMobile: true false`.
 */
const platformFacts = (): Fact[] => [
  ['引擎版本', 'PixiJS', engineVersion],
  ['浏览器代理信息', 'userAgent', platform.userAgent],
  ['是否在移动设备', 'onMobile', platform.mobile, EngineUtil.onMobile],
  ['是否在 PC 端', 'onPC', platform.pc, EngineUtil.onPC],
  ['是否在 ios 设备', 'onIOS', platform.ios],
  ['是否在 Mac 设备', 'onMac', platform.mac],
  ['是否在 iphone设备', 'onIPhone', platform.iphone],
  ['是否在 ipad 设备', 'onIPad', platform.ipad],
  ['是否在 Android设备', 'onAndroid', platform.android],
  ['是否在 Windows Phone 设备', 'onWP', platform.windowsPhone],
  ['是否在 IE', 'onIE', platform.ie],
  ['是否在 Edge', 'onEdge', platform.edge],
  ['是否在 QQ 浏览器', 'onQQBrowser', platform.qqBrowser],
  ['是否在移动端 QQ 或 QQ 浏览器', 'onMQQBrowser', platform.mobileQQBrowser],
  ['是否在移动端 Safari', 'onSafari', platform.safari],
  ['是否在 Firefox', 'onFirefox', platform.firefox],
  ['微信', 'onWeiXin', platform.weiXin],
  ['微信小游戏', 'onMiniGame', platform.miniGame, EngineUtil.onMiniGame],
  ['onWeiXinMiniGame', 'onWeiXinMiniGame', EngineUtil.onWeiXinMiniGame],
  ['onWeiXinWeb', 'onWeiXinWeb', EngineUtil.onWeiXinWeb],
  ['platform.native', 'native', platform.native],
  ['onNative', 'onNative', EngineUtil.onNative],
  ['onWeb', 'onWeb', EngineUtil.onWeb],
  ['onQQMiniGame', 'onQQMiniGame', platform.qqGame, EngineUtil.onQQMiniGame],
];

/**
 * The label `=` is for values that need no name besides their title; such a text reads `=: ` and
 * then the value.
 */
const channelFacts = (): Fact[] => {
  const { SdkConfig } = FW;
  return [
    ['localUrlBasePath', 'localUrlBasePath', SdkConfig.localUrlBasePath],
    ['versionNameAndVersionCode', '=', SdkConfig.getVersionNameAndVersionCode()],
    ['channelNameAndType', '=', SdkConfig.getChannelNameAndType()],
    ['bigChannel', '=', SdkConfig.getBigChannel()],
    ['smallChannel', '=', SdkConfig.getSmallChannel()],
    ['smallChannelPack', '=', SdkConfig.getSmallChannelPack()],
    ['loader.basePath', 'basePath', loader.basePath],
  ];
};

const screenFacts = (): Fact[] => {
  // Its size is listed next to those of the client and the stage, which helps to tell at which
  // level a wrong layout begins.
  const { gcomponent } = FW.GamePanelMgr;
  // The parts of a 2D matrix. The scales are taken as `Math.hypot(a, b)` and `Math.hypot(c, d)`,
  // which stay right if the page is turned: with `a` 0 and `b` 2 the scale is 2, where `a` alone
  // would say 0.
  const { a, b, c, d, tx, ty } = stage.pageTransform;
  // The row `Promise` tells whether the built-in one was replaced: engines print `native code` in
  // the source of their own functions, so a version written in script gives true.
  return [
    ['像素分辨率 client.width', 'clientWidth', client.width],
    ['像素分辨率 client.height', 'clientHeight', client.height],
    ['物理分辨率 client.physicalWidth', 'physicalWidth', client.physicalWidth],
    ['物理分辨率 client.physicalHeight', 'physicalHeight', client.physicalHeight],
    ['像素比 client.pixelRatio', 'pixelRatio', client.pixelRatio],
    ['devicePixelRatio', 'devicePixelRatio', globalThis.devicePixelRatio],
    ['WebGL.compressPvrtc', 'compressPvrtc', readsPvrtc(stage.renderer)],
    ['实际分辨率和设计分辨率的比率', 'appScale', EngineUtil.appScale],
    ['stage.width', 'stage.width', stage.width],
    ['stage.height', 'stage.height', stage.height],
    ['stage.designWidth', 'stage.designWidth', stage.designWidth],
    ['stage.x', 'stage.x', tx],
    ['stage.y', 'stage.y', ty],
    ['stage.clientScaleX', 'stage.clientScaleX', Math.hypot(a, b)],
    ['stage.clientScaleY', 'stage.clientScaleY', Math.hypot(c, d)],
    ['gcomponent.width', 'width', gcomponent.width],
    ['gcomponent.height', 'height', gcomponent.height],
    ['loader.retries', 'retryNum', loader.retries],
    ['loader.retryDelay', 'retryDelay', loader.retryDelay],
    ['loader.parallel', 'maxLoader', loader.parallel],
    ['isHDRes', 'isHDRes', FW.isHDRes],
    ['Promise', 'isReplaced', !/native code/.test(Function.prototype.toString.call(Promise))],
    ['statusBarHeight', 'statusBarHeight', EngineUtil.statusBarHeight],
    ['liuhaiHeight', 'liuhaiHeight', EngineUtil.liuhaiHeight],
    ['isFullPhone', 'isFullPhone', EngineUtil.isFullPhone],
  ];
};

/**
 * A generator, so that facts that do not apply can be left out on the way instead of being shown
 * as `null`.
 */
function* gameFacts(): Generator<Fact> {
  const { AppNetwork, AppSdk } = Game;
  const player = Game.ModelMgr.ModelPlayer.getCmdPlayer();
  yield ['isShowPayBtn', 'isShowPayBtn', AppSdk.isShowPayBtn(true)];
  yield ['testWord', 'testWord', measuring.sample];
  yield ['defaultFont', 'defaultFont', fonts.family];
  // Left out while no language is set on `boot`; the language of the channel follows in any case.
  if (boot._app_language_) yield ['languageFlag', 'languageFlag', boot._app_language_];
  yield ['language', 'language', FW.SdkConfig.getLanguage()];
  // There may be no player yet, and the report has to work without one.
  if (player) yield ['cmdPlayer.img', 'cmdPlayer.img', player.img];
  yield ['sdk.getGameChannelId', 'channel', AppSdk.sdk.getGameChannelId()];
  yield ['delayTestUrl', 'delayTestUrl', AppNetwork.getNetDelayTestUrl()];
  yield ['delayRecordUrl', 'delayRecordUrl', AppNetwork.getNetDelayRecordUrl()];
}

function nativeFacts(): Fact[] {
  const { nativeDeviceData: data } = FW.SdkConfig;
  // Keeps one row, which reads `nativeDeviceData: null`, so that the lack of a shell is visible in
  // the report.
  if (!data) return [['nativeDeviceData', 'nativeDeviceData', undefined]];
  // Keeps the order of `NATIVE` and skips only fields that are undefined. Values such as 0 or an
  // empty text are still listed.
  return NATIVE.filter((field) => data[field] !== undefined).map((field) => [`nativeDeviceData.${field}`, field, data[field]]);
}
